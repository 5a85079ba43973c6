/*
 * Turns the first press on the panel into one delayed change of scene. Each button sets flags of
 * `Game`, claims the leaving through `BeginLeaving` and hands a scene to `DelayLoad`. During
 * training, Continue and the main menu both end the training game and go to the main scene;
 * otherwise Continue reloads the current one.
 */
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/score/score_panel.h"
#include "records/database_handler.h"
#include "shell/menu/menu_panels.h"
#include "training/training_assessment_manager.h"
#include "training/training_tracker.h"

namespace {

constexpr const char* MAIN_SCENE = "main";

bool IsTraining() { return TrainingTracker::instance && TrainingTracker::instance->trainingOnGoing; }

/// The next game is a free one again, and the menu opens with the training.
void EndTrainingGame() {
    TrainingTracker::instance->trainingOnGoing = false;
    TrainingAssessmentManager::initFromGame = true;
    MenuPanels::startingPanel = MenuPanels::TRAINING_TAB;
}

}  // namespace

void ScorePanel::WhenShown() {
    b_on = DatabaseHandler::resultIsShown = true;
    topUI->Hide();
    nextLvlObj->Hide();
}

// Checked each frame, since the confirmation may come while the panel is already open; outside
// training the button appears at once.
void ScorePanel::AfterFrame() { nextLvlObj->SetActive(!IsTraining() || TrainingTracker::gameCompleteBoolConfirmed); }

void ScorePanel::WhenHidden() { b_on = DatabaseHandler::resultIsShown = false; }

void ScorePanel::RestartLevel() {
    Game::b_continue = false;
    Game::b_restart = true;
    if (BeginLeaving()) StartRoutine(DelayLoad(Scenes::CurrentName()));
}

void ScorePanel::ContinueButton() {
    Game::b_continue = true;
    Game::b_restart = false;
    if (BeginLeaving()) StartRoutine(IsTraining() ? ReturnToTraining() : DelayLoad(Scenes::CurrentName()));
}

void ScorePanel::MainMenu() {
    Game::b_continue = false;
    if (!BeginLeaving()) return;
    if (IsTraining()) {
        TrainingTracker::instance->gameComplete = false;
        TrainingTracker::gameCompleteBoolConfirmed = true;
        EndTrainingGame();
    }
    StartRoutine(DelayLoad(MAIN_SCENE));
}

bool ScorePanel::BeginLeaving() {
    if (blocker) blocker->Show();
    if (started) return false;
    started = true;
    startTime = Clock::RealNow();
    return true;
}

// Not a coroutine itself: it ends the training game at the call and returns the routine of
// `DelayLoad`.
Routine ScorePanel::ReturnToTraining() {
    GameHeadband::ForgetStream();
    EndTrainingGame();
    return DelayLoad(MAIN_SCENE);
}

// `scene` is taken by value because the coroutine outlives the call.
Routine ScorePanel::DelayLoad(std::string scene) {
    Scenes::LoadHeld(scene);
    // Loading time counts towards the wait: with a delay of 0.5, a press at 10 s releases the
    // scene from 10.5 s on.
    co_await Until([&] { return Clock::RealNow() >= startTime + delay; });
    Scenes::Release();
}
