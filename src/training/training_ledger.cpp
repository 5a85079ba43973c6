/*
 * Stores the start, standing and end of training runs and the assessments around them, then sends
 * what the server lacks. StartRun, CancelRun and SaveAssessment go through StoreAndSend, which
 * writes first and then starts SendRecords; SaveStanding only writes, and its caller starts the
 * sending. New rows get provisional ids. When the database handler reports that such an id has
 * been replaced, FollowAssessment and FollowRun put the new one into the runs and the assessment
 * that the hub and the tracker hold, since rows are looked up by id.
 */
#include "training/training_ledger.h"

#include "engine/core/log.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/util.h"
#include "server/client/record_lists.h"
#include "server/profile.h"
#include "training/training_assessment_manager.h"
#include "training/training_tracker.h"

namespace {

// Written as an upload status, where 0 marks a row that is still to be sent.
constexpr int TO_BE_DELETED = -1;

// Reads the stored rows afresh, so a run whose row no longer counts as running gives no value,
// whatever the copy in memory says.
std::optional<TrainingRecord> RunningRow(int runID) {
    for (const TrainingRecord& row : DatabaseHandler::instance->QueryTrainingRecord()) {
        if (row.a_id == runID && row.IsRunning()) return row;
    }
    return std::nullopt;
}

/// The stored row of the tracker's run, if all its days are done.
std::optional<TrainingRecord> FinishedRun() {
    const auto run = TrainingTracker::currentActiveTrainingRecord;
    if (!run || !TrainingAssessmentManager::AllDaysAreDone(*run)) return std::nullopt;
    return RunningRow(run->a_id);
}

// The tracker's run may be in the hub's list as well, and is then visited twice. That does no
// harm: once Follow has turned a provisional 9 into 57, the second visit finds 57 and leaves it.
std::vector<std::shared_ptr<TrainingRecord>> RunsInMemory() {
    std::vector<std::shared_ptr<TrainingRecord>> runs = TrainingAssessmentManager::activeTrainingRecord;
    if (TrainingTracker::currentActiveTrainingRecord) runs.push_back(TrainingTracker::currentActiveTrainingRecord);
    return runs;
}

void Follow(int& reference, int provisionalID, int id) {
    if (reference == provisionalID) reference = id;
}

}  // namespace

void TrainingLedger::WhenCreated() {
    DatabaseHandler::assessmentRenamed += {this, &TrainingLedger::FollowAssessment};
    DatabaseHandler::trainingRenamed += {this, &TrainingLedger::FollowRun};
}

// Needs a living tracker, whose WhenCreated adds the ledger to its object.
Ref<TrainingLedger> TrainingLedger::Instance() { return TrainingTracker::instance->Get<TrainingLedger>(); }

void TrainingLedger::StartRun(int programmeID, int assessmentID) {
    const TrainingRecord run{.a_id = DatabaseHandler::instance->ProvisionalTrainingID(),
                             .StartDate = DateTime::UtcNow().Format(UTC_TIME_FORMAT),
                             .startAssessment = assessmentID,
                             .trainingProgramme = programmeID,
                             .user = Profile::userId};
    StoreAndSend("The started programme", [&] { DatabaseHandler::instance->UpdateTrainingRecord(run); });
}

void TrainingLedger::CancelRun(int runID) {
    StoreAndSend("The cancelled programme",
                 [&] { DatabaseHandler::instance->UpdateTrainingRecordUploadStatus(runID, TO_BE_DELETED); });
}

void TrainingLedger::SaveAssessment(AssessmentRecord record, bool closesRun) {
    const Ref<DatabaseHandler> database = DatabaseHandler::instance;
    record.assessmentID = database->ProvisionalAssessmentID();
    record.userID = Profile::userId;
    record.uploadStatus = 0;
    // Has to come before the tracker's run is taken away below, because FinishedRun reads that
    // same pointer. If the run has days left or its row is no longer running, the assessment is
    // stored alone and the tracker keeps its run.
    const std::optional<TrainingRecord> finished = closesRun ? FinishedRun() : std::nullopt;
    if (!finished) return StoreAndSend("The assessment", [&] { database->UpdateAssessmentRecord(record); });

    // The server's running record is deleted, and a completed one is created in its place.
    TrainingRecord closed = *std::exchange(TrainingTracker::currentActiveTrainingRecord, nullptr);
    // A new id keeps the completed row apart from the running one, which still has to exist under
    // its old id to be marked for deletion.
    closed.a_id = database->ProvisionalTrainingID();
    closed.StartDate = Unquoted(finished->StartDate);
    closed.EndDate = DateTime::UtcNow().Format(UTC_TIME_FORMAT);
    closed.status = Training_Status::COMPLETED;
    closed.uploadStatus = 0;
    StoreAndSend("The assessment and its programme", [&] {
        database->UpdateAssessmentRecord(record);
        database->UpdateTrainingRecordUploadStatus(finished->a_id, TO_BE_DELETED);
        database->UpdateTrainingRecord(closed);
        database->UpdateCompletedTrainingRecord(Profile::userId, closed.trainingProgramme, finished->StartDate,
                                                closed.EndDate, finished->startAssessment, record.assessmentID,
                                                finished->CompletedAvgBrainScore);
    });
}

// Works on its own copy, so the start date taken from the stored row does not reach the run in
// memory. Without a running row nothing is written, and a row that is further on is kept.
void TrainingLedger::SaveStanding(TrainingRecord run) {
    DatabaseThread::Store("The training", [&] {
        const std::optional<TrainingRecord> stored = RunningRow(run.a_id);
        if (!stored || stored->IsFurtherThan(run)) return;
        run.StartDate = stored->StartDate;
        run.SetBrainScores(run.BrainScores());
        run.uploadStatus = 0;
        DatabaseHandler::instance->UpdateTrainingRecord(run);
    });
    DatabaseHandler::instance->CompressHighScore(true);
}

// The callers' lambdas hold their local variables by reference, so the changes must have run by
// the time Store returns; they cannot be put off to the routine.
void TrainingLedger::StoreAndSend(std::string_view what, const std::function<void()>& changes) {
    DatabaseThread::Store(what, changes);
    DatabaseHandler::instance->CompressHighScore(true);
    StartRoutine(SendRecords());
}

Routine TrainingLedger::SendRecords() {
    const Ref<DatabaseHandler> database = DatabaseHandler::instance;
    if (!DatabaseThread::_connection.IsOpen()) co_return;
    // Assessments go first and are waited for, because a run refers to its assessments by ids that
    // change when the server's replace the provisional ones.
    if (database->GetUnuploadedAssesmentRecordCount() > 0) {
        Run sending = database->StartRoutine(database->SyncAssessmentData());
        co_await sending;
    }
    // The counts are added so that a cancelled run starts the exchange even when no other run is
    // unsent.
    if (database->GetUnuploadedTrainingRecordCount() + database->GetUndeletedTrainingRecordCount() > 0) {
        Run sending = database->StartRoutine(database->SyncTrainingData());
        co_await sending;
    }
}

void TrainingLedger::FollowAssessment(int provisionalID, int id) {
    for (const auto& run : RunsInMemory()) {
        Follow(run->startAssessment, provisionalID, id);
        Follow(run->endAssessment, provisionalID, id);
    }
    // The hub can be missing here, as it belongs to the main scene while the ledger lives on in
    // the games.
    const Ref<TrainingAssessmentManager> hub = TrainingAssessmentManager::instance;
    if (hub && hub->currentPreAssessmentRecord)
        Follow(hub->currentPreAssessmentRecord->assessmentID, provisionalID, id);
}

void TrainingLedger::FollowRun(int provisionalID, int id) {
    // With the old id, SaveStanding would find no running row and drop the standing of the next
    // game.
    for (const auto& run : RunsInMemory()) Follow(run->a_id, provisionalID, id);
}
