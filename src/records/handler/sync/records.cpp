/*
 * Exchanges assessments and trainings with the server, one exchange at a time. An exchange lists
 * the server's records, sends the local ones still unsent as an update or a creation depending on
 * that list, then lists again and writes the server's copies over local rows that are settled. A
 * new record swaps its provisional id for the server's. Outcomes come back in fields of the
 * profile or of the record sent, so they are read right after the wait for the request.
 */
#include <algorithm>

#include "engine/core/log.h"
#include "engine/database/database.h"
#include "records/database_handler.h"
#include "server/profile.h"

namespace {

/// Whatever the server has not accepted yet is newer than its copy.
constexpr std::string_view UNSETTLED_ASSESSMENT = "assessmentID = ? AND uploadStatus != 1";
// A status of 0 or -1 counts as unsettled, so a deletion still waiting is not undone by the
// server's copy.
constexpr std::string_view UNSETTLED_TRAINING = "a_id = ? AND uploadStatus != 1";

}  // namespace

// Two runs at once would create a record twice, and read each other's outcomes.
Routine DatabaseHandler::InTurn(Step exchange) {
    co_await Until([&] { return !recordExchange.IsRunning(); });
    // The own handle is kept because the next caller in turn may overwrite recordExchange before
    // this one resumes.
    Run own = recordExchange = StartRoutine((this->*exchange)());
    co_await own;
}

Routine DatabaseHandler::ExchangeAssessments() {
    Log::Info("Assessment Syncing");
    const Ref<Profile> profile = Profile::instance;
    Run step = StartRoutine(profile->QueryAssessmentRecord(Profile::userId));
    co_await step;
    // Without the list, even records that the server has would look new and be created again.
    if (!profile->HasFetchedAssessmentRecordsFromServer) co_return;

    // A copy, because sending suspends and the profile's list can be replaced by another query
    // meanwhile.
    const std::vector<AssessmentRecord> listed = profile->tmpAssessmentRecord;
    for (const AssessmentRecord& record : QueryUnuplodedAssessmentRecord()) {
        const bool serverHasIt = std::ranges::count(listed, record.assessmentID, &AssessmentRecord::assessmentID) > 0;
        step = StartRoutine(SendAssessment(record, serverHasIt));
        co_await step;
    }

    // Listed anew, so that the copies include what was just sent.
    step = StartRoutine(profile->QueryAssessmentRecord(Profile::userId));
    co_await step;
    Db().Transaction([&] {
        for (const AssessmentRecord& copy : profile->tmpAssessmentRecord) {
            // The count is 0 for an absent row and for one with status 1; both take the server's
            // copy.
            if (Db().Count<AssessmentRecord>(UNSETTLED_ASSESSMENT, {copy.assessmentID}) == 0)
                UpdateAssessmentRecord(copy);
        }
    });
    step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    CompressHighScore(true);
}

Routine DatabaseHandler::SendAssessment(AssessmentRecord unsent, bool serverHasIt) {
    const Ref<Profile> profile = Profile::instance;
    // The profile gets a copy of its own, and the outcome is read from that. The values in unsent
    // stay as they were read, for the comparison with the row at the end.
    const auto record = std::make_shared<AssessmentRecord>(unsent);
    Run sending = serverHasIt ? StartRoutine(profile->UpdateAssessmentByID(record))
                              : StartRoutine(profile->CreateAssessmentRecord(record));
    co_await sending;
    if (record->uploadStatus != 1) co_return;

    const int id = serverHasIt ? unsent.assessmentID : profile->createdAssessmentID;
    Db().Transaction([&] {
        // After a creation whose reply was lost, the server's copy has come back beside the record itself.
        if (id != unsent.assessmentID) Db().Delete<AssessmentRecord>("assessmentID = ?", {id});
        // With provisional id 3 and server id 41, this passes (3, 41) and leaves 41 in unsent, so
        // the comparison below does not fail on the id alone.
        UpdateAssessmentID(std::exchange(unsent.assessmentID, id), id);
        // A change that was made meanwhile has still to be sent.
        if (Db().First<AssessmentRecord>("assessmentID = ?", {id}) == unsent) UpdateAssessmentUploadStatus(id, 1);
    });
}

Routine DatabaseHandler::ExchangeTrainings() {
    Log::Info("Training Syncing");
    const Ref<Profile> profile = Profile::instance;
    Run step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    if (!profile->HasFetchedTrainingRecordsFromServer) co_return;

    const std::vector<TrainingRecord> listed = profile->tmpTrainingRecord;
    // Deletions go first, so that the second query no longer brings those runs back.
    for (const TrainingRecord& record : QueryTrainingRecordToDelete()) {
        step = StartRoutine(profile->DeleteTrainingRecordByID(record.a_id));
        co_await step;
        // Otherwise the row keeps its -1 and the next exchange tries again.
        if (profile->trainingRecordIsGone) RemoveTrainingRecord(Profile::userId, record.a_id);
    }
    for (const TrainingRecord& record : QueryUnuplodedTrainingRecord()) {
        step = StartRoutine(SendTraining(record, std::ranges::count(listed, record.a_id, &TrainingRecord::a_id) > 0));
        co_await step;
    }

    step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    Db().Transaction([&] {
        for (const TrainingRecord& copy : profile->tmpTrainingRecord) {
            if (Db().Count<TrainingRecord>(UNSETTLED_TRAINING, {copy.a_id}) > 0) continue;
            UpdateTrainingRecord(copy, copy.BrainScores(), true, copy.uploadStatus);
        }
    });
    CompressHighScore(true);
}

Routine DatabaseHandler::SendTraining(TrainingRecord record, bool serverHasIt) {
    const Ref<Profile> profile = Profile::instance;
    if (serverHasIt) {
        Log::Info("Updating the central database Training Record ID: {}", record.a_id);
    } else {
        Log::Info("Uploading new training record to central sever Training Record ID: {}", record.a_id);
        // Created without an end date; the update below then sends the full record.
        TrainingRecord beginning = record;
        beginning.EndDate.clear();
        Run creating = StartRoutine(profile->CreateTrainingRecordtRecord(beginning));
        co_await creating;
        if (Profile::uploadStatus != 1) co_return;

        // From here on the record carries the server's id, which the update below needs.
        const int provisional = std::exchange(record.a_id, profile->createdTrainingID);
        Db().Transaction([&] {
            if (CheckTrainingRecordByID(provisional) > 0) {
                if (record.a_id != provisional) Db().Delete<TrainingRecord>("a_id = ?", {record.a_id});
                UpdateTrainingID(provisional, record.a_id);
            } else if (CheckTrainingRecordByID(record.a_id) == 0) {
                // The run was cancelled meanwhile, and now has a copy on the server to delete.
                UpdateTrainingRecord({.a_id = record.a_id, .uploadStatus = -1});
            }
        });
    }
    Run updating = StartRoutine(profile->UpdateTrainingRecordByID(record, record.BrainScores()));
    co_await updating;
    // A change that was made meanwhile has still to be sent.
    if (Profile::uploadStatus == 1 && Db().First<TrainingRecord>("a_id = ?", {record.a_id}) == record)
        UpdateTrainingRecordUploadStatus(record.a_id, 1);
}
