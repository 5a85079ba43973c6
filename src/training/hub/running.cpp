/*
 * Looks up runs in activeTrainingRecord and continues, closes or cancels one of them. The first
 * match wins in each lookup, which is the furthest run because ReloadRecords sorts the list that
 * way. Before a run is opened, SetTrainingTrackerActiveRecord must put it and its programme into
 * the tracker, where the schedule reads them. If that fails, nothing is opened but the home panel.
 */
#include "engine/core/log.h"
#include "engine/text/date_time.h"
#include "records/rows/training_record.h"
#include "training/training_assessment_manager.h"
#include "training/training_ledger.h"
#include "training/training_tracker.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/training_button.h"

bool TrainingAssessmentManager::NewDayHasBegun(const TrainingRecord& run) {
    const std::optional<DateTime> lastGame = DateTime::Parse(run.lastAttemptDate);
    // Without a readable date the user is let in rather than locked out.
    if (!lastGame) return true;
    const DateTime lastDay = lastGame->ToLocal().Date();
    // If today is 10 May, a last game on 9 May means a new day, and one on 10 or 11 May doesn't.
    // One on 12 May does again, since a date so far ahead comes from a wrong clock and would block
    // the user until then.
    return DateTime::Today() > lastDay || lastDay > DateTime::Today().AddDays(1);
}

bool TrainingAssessmentManager::AllDaysAreDone(const TrainingRecord& run) {
    const TrainingProgramme* programme = FindProgramme(run.trainingProgramme);
    // A run whose programme isn't listed counts as unfinished, because its number of days is
    // unknown.
    return programme && run.CompletedDays >= programme->Days();
}

std::shared_ptr<TrainingRecord> TrainingAssessmentManager::RunOf(const std::string& familyTitle) {
    for (const auto& run : activeTrainingRecord) {
        const TrainingProgramme* programme = FindProgramme(run->trainingProgramme);
        if (programme && programme->FamilyTitle() == familyTitle) return run;
    }
    return nullptr;
}

std::shared_ptr<TrainingRecord> TrainingAssessmentManager::FinishedRun() {
    const auto isFinished = [](const auto& run) { return AllDaysAreDone(*run); };
    const auto run = std::ranges::find_if(activeTrainingRecord, isFinished);
    return run == activeTrainingRecord.end() ? nullptr : *run;
}

bool TrainingAssessmentManager::FillCapsule(Ref<TrainingButton> capsule, const ProgrammeFamily& family) {
    capsule->SetTrainingInfo(family.ShownTitle(), family.ShownDescription(), family.Icon());
    // Clears what an earlier run left, so that a family without a run shows no progress.
    capsule->ResetTrainingButton();
    const auto run = RunOf(family.Title);
    if (!run) return false;
    // Needs no null check: RunOf gives back a run only if its programme was found.
    const TrainingProgramme& programme = *FindProgramme(run->trainingProgramme);
    capsule->SetTrainingProgress(programme.id, run->CompletedDays, programme.Days());
    return true;
}

void TrainingAssessmentManager::SetupActiveTrainingProgramme() {
    for (size_t i = 0; i < ActiveTrainingButtons.size(); ++i) {
        const Ref<TrainingButton> capsule = ActiveTrainingButtons[i];
        // Capsules and families are paired by index, so both lists must have the same order, and
        // there must be a family for each capsule.
        capsule->includeInScroll = FillCapsule(capsule, trainingProgrammeButtonsToDisplay[i]);
        capsule->object->SetActive(capsule->includeInScroll);
    }
    activeTrainingInfiniteScroll->AwakeInit();
}

// Both checks come before the tracker is touched, so a failure leaves it as it was. The run is
// shared with the list, and changes to it show in both; the programme is a copy.
bool TrainingAssessmentManager::SetTrainingTrackerActiveRecord(int programme) {
    const auto run = std::ranges::find(activeTrainingRecord, programme, &TrainingRecord::trainingProgramme);
    if (run == activeTrainingRecord.end() || !FindProgramme(programme)) return false;
    TrainingTracker::currentActiveTrainingRecord = *run;
    TrainingTracker::currentTrainingProgramme = *FindProgramme(programme);
    return true;
}

void TrainingAssessmentManager::ContinueTrainingProgramme(int program) {
    if (!SetTrainingTrackerActiveRecord(program)) return ShowHomePanel();
    TrainingRecord& run = *TrainingTracker::currentActiveTrainingRecord;
    // Must come before the question of the day, since a finished programme has no further day to
    // wait for or begin.
    if (AllDaysAreDone(run)) return EnableSpecificPanel(AFTER_PROGRAMME);
    if (TrainingTracker::currentTrainingProgramme.DayIsFinished(run)) {
        if (!trainingProgrammeTestMode && !NewDayHasBegun(run)) {
            DayIsOverPopUp()->Show();
            // Cleared after the pop-up is made, because DayIsOverPopUp reads the run through the
            // tracker.
            TrainingTracker::currentActiveTrainingRecord = nullptr;
            return;
        }
        // The counters still hold the finished day's games. Zeroing them makes the schedule start
        // at the first game of the next day.
        run.CompletedSessionsOfToday = run.AccumBrainScoreOfToday = run.TotalSessionsOfToday = 0;
    }
    EnableTrainingScreen(false);
}

void TrainingAssessmentManager::OpenClosingAssessment(int program) {
    if (SetTrainingTrackerActiveRecord(program)) EnableSpecificPanel(AFTER_PROGRAMME);
}

void TrainingAssessmentManager::CancelTraining() {
    // Taken out of the tracker first, so that a second call finds nothing to cancel and
    // ReloadRecords can't list the cancelled object as the one being played.
    const auto run = std::exchange(TrainingTracker::currentActiveTrainingRecord, nullptr);
    if (!run) return;
    Log::Info("Active Training with ID: {} Removed with training programme ID of: {}", run->a_id,
              run->trainingProgramme);
    TrainingLedger::Instance()->CancelRun(run->a_id);
    ReloadRecords();
    ShowHomePanel();
}

void TrainingAssessmentManager::SkipDay() {
    if (TrainingTracker::instance->SkipButton()) EnableTrainingScreen(true);
}
