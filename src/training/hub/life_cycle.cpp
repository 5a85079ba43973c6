/*
 * Runs the training tab from its creation through each showing, frame and hiding. The first
 * showing loads the records in `InitTrainingManager` and then opens the home panel or picks up
 * after a game; later showings reload them at once. `startUpIsDone` separates the two and keeps
 * the work of each frame from starting on records that are not loaded yet. While the tab is shown,
 * `AfterFrame` watches for a new day and for news from other devices.
 */
#include "assessment/assessment_config.h"
#include "engine/controls/button.h"
#include "records/database_handler.h"
#include "records/rows/training_record.h"
#include "training/training_assessment_manager.h"
#include "training/training_ledger.h"
#include "training/training_tracker.h"
#include "training/widgets/training_button.h"

namespace {

constexpr int MINUTES_BETWEEN_CATCHING_UP = 5;

}  // namespace

void TrainingAssessmentManager::WhenCreated() {
    instance = this;
    DatabaseHandler::recordsExchanged += {this, &TrainingAssessmentManager::ShowNewRecords};
    // `EnterAssessment` returns to this setting after a bypass, so it must be kept before any tap
    // can change the mode.
    assessmentTestFromStart = assessmentTestMode;
    AssessmentPresets::InitAllAssessmentConfig();
    ListProgrammes();
}

void TrainingAssessmentManager::WhenShown() {
    // The wait between two exchanges is not counted from before the tab was hidden.
    caughtUp = DateTime();
    if (startUpIsDone) {
        // The synchronisation after a log-in may have brought more.
        ReloadRecords();
        ShowHomePanel();
    } else {
        StartRoutine(InitTrainingManager());
    }
}

void TrainingAssessmentManager::WhenHidden() {
    for (const auto& popUp : popUpParent->Children()) popUp->Hide();
    // The assessment panel hides the bar, which would otherwise stay hidden after leaving the tab.
    ShowTabBar(true);
}

void TrainingAssessmentManager::AfterFrame() {
    for (const auto& button : {AssessmentResultButton_1, AssessmentResultButton_2, AssessmentBtn_StartTraining,
                               startProgrammeButton, backButton->Get<Button>()})
        button->interactable = !isUpdatingRecords;
    if (!startUpIsDone) return;
    if (DateTime::Today() != shownDay) BeginNewDay();
    // An assessment is not interrupted by what the server may have to say.
    if (currentPanelIndex != ASSESSMENT) FollowOtherDevices();
}

// After an exchange at 12:00 nothing is asked at 12:04, but again at 12:05. If the clock is set
// back to 11:00, it asks at once and counts from there, instead of keeping still until 12:05.
void TrainingAssessmentManager::FollowOtherDevices() {
    const DateTime now = DateTime::UtcNow();
    const bool clockWasSetBack = now < caughtUp;
    if (!clockWasSetBack && now < caughtUp.AddMinutes(MINUTES_BETWEEN_CATCHING_UP)) return;
    caughtUp = now;
    DatabaseHandler::instance->CatchUp();
}

void TrainingAssessmentManager::BeginNewDay() {
    shownDay = DateTime::Today();
    if (!PopUp_TrainingSessionComplete->IsShown()) return;
    PopUp_TrainingSessionComplete->Hide();
    ShowHomePanel();
}

// Pointers got from `FindProgramme` point into the first of these lists and must not be used after
// this.
void TrainingAssessmentManager::ForgetLists() {
    trainingProgrammeList.clear();
    trainingProgrammeButtonsToDisplay.clear();
    activeTrainingRecord.clear();
    assessmentRecords.clear();
    initFromGame = false;
}

Routine TrainingAssessmentManager::InitTrainingManager() {
    EnableSpecificPanel(NO_PANEL);
    Run loading = StartRoutine(GetAssessmentTrainingDataFromLocalDatabase());
    co_await loading;
    // Set after the loading has ended, so a showing before that starts the loading again.
    startUpIsDone = true;
    if (std::exchange(initFromGame, false)) {
        ReturnFromGame();
    } else {
        ShowHomePanel();
    }
}

void TrainingAssessmentManager::ReturnFromGame() {
    const Ref<TrainingTracker> tracker = TrainingTracker::instance;
    tracker->trainingOnGoing = false;
    TrainingTracker::gameCompleteBoolConfirmed = true;
    const TrainingProgramme& programme = TrainingTracker::currentTrainingProgramme;
    // This must come before `run` is read. Where it fails, the checks below stop at `isRunning`
    // and don't touch the run.
    const bool isRunning = SetTrainingTrackerActiveRecord(programme.id);
    const auto& run = TrainingTracker::currentActiveTrainingRecord;
    // On another device the run may have been ended meanwhile, begun anew or taken to another day.
    if (!isRunning || !programme.DayIsFinished(*run)) tracker->sessionIsComplete = false;
    if (!isRunning || !AllDaysAreDone(*run)) tracker->trainingIsComplete = false;
    if (!isRunning) return ShowHomePanel();
    if (tracker->sessionIsComplete) {
        // A finished programme shows its result even on a later day; a finished session does so on
        // its own day alone.
        if (tracker->trainingIsComplete || !NewDayHasBegun(*run)) return EnableTrainingScreen(true);
        // The result was left open overnight.
        tracker->sessionIsComplete = false;
    } else if (std::exchange(tracker->isTimedOut, false)) {
        Popup_TimeOut->Show();
    }
    ContinueTrainingProgramme(programme.id);
}
