/*
 * Takes a game from its freshly loaded scene to the point where play can begin. Opening settles
 * the level and fills the panels with it. A training, a restart that keeps the behaviour record,
 * or a scene without MainGame then begins at once, while otherwise ChooseLevel waits for the intro
 * panel. Both ways pass through RestartGameLevel, which makes the level in force the new
 * startlevel. The flags b_continue, b_restart and b_timeout come from the play before.
 */
#include <algorithm>
#include <utility>

#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "gameframework/game/game.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/pause/help_panel.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/score/score_panel.h"
#include "shell/localization/localized.h"
#include "training/training_tracker.h"

Routine Game::Opening() {
    // The play before a restart may have opened a level.
    if (!b_continue || b_restart) TakeStoredLevel();
    if (b_restart) level = startlevel;
    myscorePanel->SetGameID(gameID);
    introPanel->Assign(std::max(level, maxlevel));
    introPanel->SetGameTitle(gameID);
    introPanel->requireEEG = MainGame::NeedsHeadband(gameID);
    if (!KeepsBehaviourRecord()) {
        introPanel->ShowPointsOnly();
        myscorePanel->ShowPointsOnly();
        helpPanel->headbandHint->Hide();
    }

    if (IsTraining()) {
        TakeTrainingLevel();
    } else if (!(b_restart && KeepsBehaviourRecord()) && MainGame::instance) {
        Run choice = StartRoutine(ChooseLevel());
        co_await choice;
        co_return;
    }

    // Without the intro, what its play button does is done here.
    RestartGameLevel();
    topUI->object->Show();
    StartGame();
}

void Game::RestartGameLevel() {
    // The flag is cleared as it is read, so a restart brings startlevel back just once.
    if (std::exchange(b_restart, false)) level = startlevel;
    startlevel = level;
}

void Game::TakeStoredLevel() {
    if (MainGame::instance) level = maxlevel = std::clamp(MainGame::instance->StatsOf(gameID).level, 1, MAX_LEVEL);
}

void Game::TakeTrainingLevel() {
    if (std::exchange(b_timeout, false)) TrainingTracker::instance->BackToTrainingScreen();
    // Cleared here, or RestartGameLevel would put startlevel in place of the training level worked
    // out below.
    b_restart = false;
    TakeStoredLevel();
    // With maxlevel 6 and a training offset of 2 this gives 4; with maxlevel 1 it stays at 1.
    level = std::clamp(maxlevel - TrainingTracker::currentGameLevelTraining, 1, maxlevel);
}

Routine Game::ChooseLevel() {
    if (MainGame::instance->GetGuide(gameID)) {
        introPanel->object->Show();
    } else {
        helpPanel->object->Show();
        helpPanel->HelpMode(HelpPanel::BEFORE_PLAY);
    }
    // This waits on the intro panel even when the help panel was shown first.
    co_await Until([&] { return introPanel->b_done; });

    level = introPanel->currentLevel;
    RestartGameLevel();
    if (level == 1 && ingameInstruction) ingameInstruction->Show();
    MainGame::instance->UpdateGuide(gameID);
}

Routine Game::Countdown() {
    co_await Until([&] { return Clock::TimeScale() > 0; });
    banner->countdownText->fontSize = 120;
    banner->countdownText->text = Localized("Game_Ready");
    // A training has no intro that would lead to the rules.
    banner->helpButton->object->SetActive(IsTraining());
    banner->StartCountdown(false);
    co_await Until([&] { return banner->done; });
}
