#pragma once

#include "engine/core/component.h"
#include "records/rows/assessment_record.h"
#include "records/rows/training_record.h"

/// Begins, cancels and closes runs and stores assessments, on the server and in the database. It lives beside the
/// tracker, so that what is started on it is finished wherever the user goes meanwhile.
class TrainingLedger : public Component {
public:
    static Ref<TrainingLedger> Instance();

    bool isStartingRun = false;

    /// The row counts as sent only with `marksAsSent`; otherwise the next synchronisation updates the server's copy.
    Routine StartRun(int programmeID, int assessmentID, bool marksAsSent);
    /// The row is marked at once, and removed when the server no longer has the run.
    Routine CancelRun(int runID);
    /// With `closesRun` it also ends the tracker's run, if all its days are done.
    Routine SaveAssessment(AssessmentRecord record, bool closesRun);

private:
    Routine CloseRun(TrainingRecord row, int assessmentID);
    Routine EndTrainingRoutine(int activeID);
    Routine DeleteOnServer(int runID);
};
