#pragma once

#include "records/database_handler.h"

/// What the open database and its folder hold that the server does not have yet.
struct Unsent {
    static bool Plays() { return DatabaseHandler::instance->returnNotUploadedNumber() > 0; }
    /// Levels and bests.
    static bool Progress();
    /// Free recordings of the headband's signals.
    static bool Recordings();
    static bool Assessments() { return DatabaseHandler::instance->GetUnuploadedAssesmentRecordCount() > 0; }
    /// Also those that have been deleted on the device only.
    static bool Trainings() {
        return DatabaseHandler::instance->GetUnuploadedTrainingRecordCount() > 0 ||
               DatabaseHandler::instance->GetUndeletedTrainingRecordCount() > 0;
    }
    static bool Records() { return Assessments() || Trainings(); }
    /// A database or an archive has been set aside as damaged, and nobody knows what it holds.
    static bool SetAsideDatabase();
    /// What the user has played and recorded: anything but the assessments and trainings.
    static bool Results() { return Plays() || Progress() || Recordings() || SetAsideDatabase(); }
    static bool Anything() { return Results() || Records(); }
};
