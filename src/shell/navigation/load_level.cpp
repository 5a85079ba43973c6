/*
 * Loads the next scene but holds it back until the delay is over. `StartLevel` first settles the
 * tab to return to, which may also change the target, then takes itself or everybody out of the
 * back-key chain, and only then starts the routine and resets the shared game state.
 */
#include "shell/navigation/load_level.h"

#include "engine/animation/animator.h"
#include "engine/core/scenes.h"
#include "gameframework/game/game.h"
#include "gameframework/pause/pause_menu.h"
#include "shell/menu/load_saved_ui_state.h"
#include "shell/menu/menu_panels.h"
#include "shell/navigation/esc_button_handler.h"
#include "training/training_assessment_manager.h"
#include "training/training_tracker.h"

namespace {

constexpr const char* MAIN_SCENE = "main";

}  // namespace

void LoadLevel::Sub() { EscButtonHandler::EscFunction += {this, &LoadLevel::StartLevel}; }

void LoadLevel::UnSub() { EscButtonHandler::EscFunction -= {this, &LoadLevel::StartLevel}; }

void LoadLevel::WhenShown() {
    if (level == MAIN_SCENE && !PauseMenu::b_Pause) Sub();
}

void LoadLevel::WhenHidden() { UnSub(); }

void LoadLevel::StartLevel() {
    // Must come before the test for an empty level, since it can set `level` itself.
    ChooseTabToReturnTo();
    if (level.empty()) return;
    level == MAIN_SCENE ? UnSub() : EscButtonHandler::EscFunction.Clear();
    if (started) return;

    started = true;
    if (blocker) blocker->Show();
    // The click may hide this object, which would end its routines and leave the load held for good.
    Ref<Component> host = EscButtonHandler::Instance();
    load = (host ? host : this)->StartRoutine(DelayLoad());
    Game::c_gameID = -1;
    Game::c_score = 0;
    // Only on the way out of the main scene is there a menu state to save.
    if (level != MAIN_SCENE && Scenes::CurrentName() == MAIN_SCENE && LoadSavedUIState::instance) {
        LoadSavedUIState::instance->SavedLastState();
    }
}

void LoadLevel::ChooseTabToReturnTo() {
    auto tracker = TrainingTracker::instance;
    // A second tap must not undo the choice of the first, which has ended the training game.
    if (!tracker || started) return;
    // Chosen before the quit button clears `trainingOnGoing` below, so quitting a training game
    // still leads to the training tab.
    MenuPanels::startingPanel = tracker->trainingOnGoing ? MenuPanels::TRAINING_TAB : MenuPanels::GAMES_TAB;
    if (!tracker->trainingOnGoing) return;

    TrainingAssessmentManager::initFromGame = true;
    tracker->gameComplete = false;
    if (object->name == "QuitButton") {
        TrainingTracker::gameCompleteBoolConfirmed = true;
        tracker->trainingOnGoing = false;
        level = MAIN_SCENE;
    }
}

Routine LoadLevel::DelayLoad() {
    Game::b_continue = false;
    if (shockwave) shockwave->SetTrigger("Click");
    // The hold keeps the old scene up during the wait, and real seconds let the wait end even when
    // game time stands still.
    Scenes::LoadHeld(level);
    co_await RealSeconds(delay);
    Scenes::Release();
}
