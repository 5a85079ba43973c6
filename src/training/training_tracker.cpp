/*
 * Counts the levels played in a training game towards the active run and brings the user back to
 * the hub. BeginGame clears the flags of the game before; IterateToNextGameLevel then adds each
 * ended level to the day's sums, and RecordStanding derives the day's score, the finished days and
 * the end of the programme from them. Each standing is stored through the ledger on the same
 * object. The run is shared with the hub and the ledger, so changes to it are seen there at once.
 */
#include "training/training_tracker.h"

#include <numeric>

#include "engine/canvas/canvas.h"
#include "engine/core/chance.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/math/maths.h"
#include "records/rows/training_record.h"
#include "records/util.h"
#include "shell/menu/menu_panels.h"
#include "training/training_assessment_manager.h"
#include "training/training_ledger.h"

namespace {

constexpr int CLICKS_TO_SKIP_A_DAY = 3;
constexpr int SKIPPED_DAYS_SCORE = 50;

// Both settings must be in place before the load, because the new scene's menu and hub start from
// them.
void OpenHub() {
    TrainingAssessmentManager::initFromGame = true;
    MenuPanels::startingPanel = MenuPanels::TRAINING_TAB;
    Scenes::Load("main");
}

}  // namespace

void TrainingTracker::WhenCreated() {
    // Only the first tracker stays. A later one removes its object before it can replace the
    // instance or add a second ledger.
    if (instance) return object->Destroy();
    instance = this;
    object->KeepAcrossScenes();
    object->Add<TrainingLedger>();
}

void TrainingTracker::WhenSceneLoaded() {
    if (trainingOnGoing && showSkipButton && Scenes::CurrentName() != "main")
        Copy(skipButton, Scenes::Current()->GetBelow<Canvas>()->object);
}

// The active run is static and outlives the destroyed object, so it has to be cleared separately
// or the next user would inherit it.
void TrainingTracker::ForgetUser() {
    if (instance) instance->object->Destroy();
    currentActiveTrainingRecord = nullptr;
    gameCompleteBoolConfirmed = true;
    TrainingAssessmentManager::ForgetLists();
}

void TrainingTracker::BeginGame(int levelOffset) {
    currentGameLevelTraining = levelOffset;
    trainingOnGoing = true;
    gameComplete = sessionIsComplete = trainingIsComplete = false;
    isTimedOut = passIsCounted = gameCompleteBoolConfirmed = false;
}

// Expects BeginGame before each game. Once the day is complete nothing more is counted, since
// CompletedDays has moved on and a further level would be booked on the next day.
void TrainingTracker::IterateToNextGameLevel(bool passed) {
    gameCompleteBoolConfirmed = true;
    // The day's last game has closed its sums.
    if (sessionIsComplete) return;
    // Only the first pass moves the run to its next game, but every level counted here adds to the
    // average: a failed 40 and a passed 60 make one game done and a score of 100 / 2 = 50.
    const bool isFirstPass = passed && !passIsCounted;
    if (isFirstPass) gameComplete = passIsCounted = true;
    const auto run = currentActiveTrainingRecord;
    if (!run) return;

    if (isFirstPass)
        run->CompletedSessionsOfToday = GameLevelIndex = std::min(GameLevelIndex + 1, currentTrainingSession.Count());
    if (generateRandomBrainScore) resultBrainScore = static_cast<float>(Chance::Below(100));
    Log::Info("Result BrainScore: {}", resultBrainScore);
    run->AccumBrainScoreOfToday += Truncate(resultBrainScore);
    ++run->TotalSessionsOfToday;
    RecordStanding();
}

// Needs an active run with at least one session today, as the sum is divided by that count. Both
// callers see to it.
void TrainingTracker::RecordStanding() {
    TrainingRecord& run = *currentActiveTrainingRecord;
    const int days = currentTrainingProgramme.Days();
    std::vector<int> history = run.BrainScores();
    // CompletedDays is the index of the present day until it is raised below, so the score must be
    // written first. Each further attempt overwrites it with the new average.
    if (run.CompletedDays < days) history[run.CompletedDays] = run.AccumBrainScoreOfToday / run.TotalSessionsOfToday;
    run.SetBrainScores(history);
    run.lastAttemptDate = DateTime::UtcNow().Format(UTC_TIME_FORMAT);

    // When a day ends before the last, the sums go back to 0 but CompletedSessionsOfToday stays.
    // DayIsFinished recognises the finished day by that pair.
    sessionIsComplete = GameLevelIndex >= currentTrainingSession.Count();
    if (sessionIsComplete && run.CompletedDays < days) ++run.CompletedDays;
    trainingIsComplete = run.CompletedDays >= days;
    Log::Info("Training {} {}/{}", trainingIsComplete ? "Completed" : "Incomplete", run.CompletedDays, days);
    if (trainingIsComplete) {
        // Whole-number division drops the fraction: 70, 80 and 82 over three days give 77.
        run.CompletedAvgBrainScore = std::reduce(history.begin(), history.end()) / days;
    } else {
        run.EndDate.clear();
        run.endAssessment = 0;
        run.status = Training_Status::IN_PROGRESS;
        // Not left to the hub: the app may be closed before that is seen again.
        if (sessionIsComplete) run.AccumBrainScoreOfToday = run.TotalSessionsOfToday = 0;
    }
    StartRoutine(UpdateTrainingDB());
}

// This is a plain function and no coroutine, so the standing is stored during the call itself, and
// only the sending is left to the returned routine.
Routine TrainingTracker::UpdateTrainingDB() {
    const Ref<TrainingLedger> ledger = object->Get<TrainingLedger>();
    ledger->SaveStanding(*currentActiveTrainingRecord);
    return ledger->SendRecords();
}

void TrainingTracker::BackToTrainingScreen() {
    trainingOnGoing = gameComplete = false;
    isTimedOut = gameCompleteBoolConfirmed = true;
    OpenHub();
}

// Counts the game as passed with the brain score at hand. The flag falls before the wait, so a
// second call within the three seconds does nothing.
Routine TrainingTracker::SkipGame() {
    if (!trainingOnGoing) co_return;
    IterateToNextGameLevel(true);
    trainingOnGoing = false;
    co_await RealSeconds(3);
    OpenHub();
}

// The counter is not reset, so calls 3, 6, 9 and so on skip a day; calls without a run are not
// counted. One session with the fixed sum makes that sum the day's score.
bool TrainingTracker::SkipButton() {
    if (!currentActiveTrainingRecord || ++skipBtnClickCount % CLICKS_TO_SKIP_A_DAY != 0) return false;
    currentActiveTrainingRecord->CompletedSessionsOfToday = GameLevelIndex = currentTrainingSession.Count();
    currentActiveTrainingRecord->AccumBrainScoreOfToday = SKIPPED_DAYS_SCORE;
    currentActiveTrainingRecord->TotalSessionsOfToday = 1;
    RecordStanding();
    return true;
}
