#include "training/training_ledger.h"

#include "engine/core/chance.h"
#include "engine/core/log.h"
#include "records/database_handler.h"
#include "records/util.h"
#include "server/profile.h"
#include "training/training_assessment_manager.h"
#include "training/training_tracker.h"

namespace {

constexpr int TO_BE_DELETED = -1;

/// Six digits, none of them 0, that no row has.
int ProvisionalID(int (DatabaseHandler::*rowsWith)(int)) {
    int id = 0;
    do {
        id = 0;
        for (int digit = 0; digit < 6; ++digit) id = 10 * id + Chance::Between(1, 10);
    } while ((DatabaseHandler::instance.operator->()->*rowsWith)(id) > 0);
    return id;
}

/// The stored row of the tracker's run, if all its days are done.
std::optional<TrainingRecord> FinishedRun() {
    const auto run = TrainingTracker::currentActiveTrainingRecord;
    if (!run || !TrainingAssessmentManager::AllDaysAreDone(*run)) return std::nullopt;
    for (const TrainingRecord& row : DatabaseHandler::instance->QueryTrainingRecord()) {
        if (row.a_id == run->a_id && row.IsRunning()) return row;
    }
    return std::nullopt;
}

}  // namespace

Ref<TrainingLedger> TrainingLedger::Instance() { return TrainingTracker::instance->Get<TrainingLedger>(); }

Routine TrainingLedger::StartRun(int programmeID, int assessmentID, bool marksAsSent) {
    const Ref<Profile> profile = Profile::instance;
    TrainingRecord run{.StartDate = DateTime::UtcNow().Format(UTC_TIME_FORMAT),
                       .startAssessment = assessmentID,
                       .trainingProgramme = programmeID,
                       .user = Profile::userId};
    isStartingRun = true;
    Run step = StartRoutine(profile->InternetCheck());
    co_await step;
    bool accepted = false;
    if (profile->b_internet) {
        step = StartRoutine(profile->CreateTrainingRecordtRecord(run));
        co_await step;
        accepted = Profile::uploadStatus == 1;
    }
    isStartingRun = false;

    run.a_id = accepted ? profile->createdTrainingID : ProvisionalID(&DatabaseHandler::CheckTrainingRecordByID);
    run.uploadStatus = accepted && marksAsSent ? 1 : 0;
    DatabaseHandler::instance->UpdateTrainingRecord(run);
    DatabaseHandler::instance->CompressHighScore(true);
}

Routine TrainingLedger::CancelRun(int runID) {
    Run deleting = StartRoutine(DeleteOnServer(runID));
    co_await deleting;
    if (Profile::instance->trainingRecordIsGone)
        DatabaseHandler::instance->RemoveTrainingRecord(Profile::userId, runID);
    DatabaseHandler::instance->CompressHighScore(true);
}

Routine TrainingLedger::EndTrainingRoutine(int activeID) {
    Run deleting = StartRoutine(DeleteOnServer(activeID));
    co_await deleting;
    DatabaseHandler::instance->RemoveTrainingRecord(Profile::userId, activeID);
}

Routine TrainingLedger::DeleteOnServer(int runID) {
    const Ref<Profile> profile = Profile::instance;
    DatabaseHandler::instance->UpdateTrainingRecordUploadStatus(runID, TO_BE_DELETED);
    Run step = StartRoutine(profile->InternetCheck());
    co_await step;
    profile->trainingRecordIsGone = false;
    if (!profile->b_internet) co_return;
    step = StartRoutine(profile->DeleteTrainingRecordByID(runID));
    co_await step;
}

Routine TrainingLedger::SaveAssessment(AssessmentRecord record, bool closesRun) {
    const Ref<Profile> profile = Profile::instance;
    const auto saved = std::make_shared<AssessmentRecord>(record);
    saved->userID = Profile::userId;
    saved->uploadStatus = 0;
    Run step = StartRoutine(profile->InternetCheck());
    co_await step;
    if (profile->b_internet) {
        step = StartRoutine(profile->CreateAssessmentRecord(saved));
        co_await step;
    }
    saved->assessmentID = saved->uploadStatus == 1 ? profile->createdAssessmentID
                                                   : ProvisionalID(&DatabaseHandler::CheckAssessmentRecordByID);
    DatabaseHandler::instance->UpdateAssessmentRecord(*saved);
    Log::Info("Assessment Data Saved in Local DB");

    if (const std::optional<TrainingRecord> row = closesRun ? FinishedRun() : std::nullopt) {
        step = StartRoutine(CloseRun(*row, saved->assessmentID));
        co_await step;
    }
    DatabaseHandler::instance->CompressHighScore(true);
}

// The server's running record is deleted, and the synchronisation creates the completed one in its place.
Routine TrainingLedger::CloseRun(TrainingRecord row, int assessmentID) {
    const Ref<DatabaseHandler> database = DatabaseHandler::instance;
    const auto run = TrainingTracker::currentActiveTrainingRecord;
    run->EndDate = DateTime::UtcNow().Format(UTC_TIME_FORMAT);
    run->status = Training_Status::COMPLETED;

    Run step = StartRoutine(EndTrainingRoutine(row.a_id));
    co_await step;
    TrainingTracker::StoreAsUnsent();
    database->UpdateCompletedTrainingRecord(Profile::userId, row.trainingProgramme, row.StartDate, run->EndDate,
                                            row.startAssessment, assessmentID, row.CompletedAvgBrainScore);
    TrainingTracker::currentActiveTrainingRecord = nullptr;
    step = StartRoutine(database->SyncTrainingData());
    co_await step;
}
