/*
 * Two drive steps that write training data straight into the local database, as if days had gone
 * by. Both build a record dated in the past, store it and end in ReloadHub, without which the hub
 * would go on showing what it had loaded before. Both throw when the app is not in a state that
 * the record can belong to.
 */
#include "assessment/assessment_config.h"
#include "engine/math/maths.h"
#include "records/database_handler.h"
#include "records/rows/training_record.h"
#include "records/util.h"
#include "server/profile.h"
#include "tests/driver/driver.h"
#include "training/training_assessment_manager.h"
#include "training/training_ledger.h"
#include "training/training_tracker.h"

namespace {

std::string DaysAgo(int days) { return DateTime::UtcNow().AddDays(-days).Format(UTC_TIME_FORMAT); }

/// A hub that has not been shown yet loads the records by itself.
void ReloadHub(Driver& driver) {
    const Ref<TrainingAssessmentManager> hub = TrainingAssessmentManager::instance;
    if (!hub) return;
    // Cleared before the routine starts, so the record from before the reload does not stay the
    // current one.
    TrainingTracker::currentActiveTrainingRecord = nullptr;
    const Run loading = TrainingLedger::Instance()->StartRoutine(hub->GetAssessmentTrainingDataFromLocalDatabase());
    driver.WaitUntil([&] { return !loading.IsRunning(); }, "the hub's records");
    if (hub->object->IsShown()) hub->ShowHomePanel();
    driver.Wait(0.5f);
}

/// Stores an adult assessment of so many days ago: attention 75, memory 60, spatial 60, decision 40.
const DriveStep assessedStep("assessed", "DAYS", [](Driver& driver, const StepWords& words) {
    if (!TrainingTracker::instance) throw DriveFailure("nobody is signed in");
    const AssessmentRecord record{.assessmentDate = DaysAgo(Truncate(words.Number(0))),
                                  .assessmentType = NameOf(ASSESSMENTTYPE::TARVEL_01),
                                  .score_Q1 = 7,
                                  .score_Q2 = 3,
                                  .score_Q3 = 6,
                                  .score_Q4 = 17,
                                  .score_Q5 = 8,
                                  .score_Q6 = 5,
                                  .score_Q7 = 4,
                                  .score_Total = 275};
    TrainingLedger::Instance()->SaveAssessment(record, false);
    ReloadHub(driver);
});

/// So many days of the running programme were done by yesterday.
const DriveStep trainedStep("trained", "DAYS", [](Driver& driver, const StepWords& words) {
    if (TrainingAssessmentManager::activeTrainingRecord.empty()) throw DriveFailure("no programme is running");
    // A copy, so the hub's own record stays as it is until the reload reads the stored one.
    TrainingRecord run = *TrainingAssessmentManager::activeTrainingRecord.front();
    const TrainingProgramme* programme = TrainingAssessmentManager::FindProgramme(run.trainingProgramme);
    run.CompletedDays = Truncate(words.Number(0));
    // The programme is tested first, as its days are asked through the pointer.
    if (!programme || run.CompletedDays < 1 || run.CompletedDays > programme->Days())
        throw DriveFailure("the programme has no such day");
    // Completed days count from one, the days of GamesOn from zero: after 3 days it is asked for
    // day 2, the third, and that day's games count as played.
    run.CompletedSessionsOfToday = programme->GamesOn(run.CompletedDays - 1);
    run.AccumBrainScoreOfToday = run.TotalSessionsOfToday = run.uploadStatus = 0;
    // The last day done was yesterday, which leaves today free for the next one.
    run.lastAttemptDate = DaysAgo(1);
    run.status = Training_Status::IN_PROGRESS;
    DatabaseHandler::instance->UpdateTrainingRecord(run);
    ReloadHub(driver);
});

}  // namespace
