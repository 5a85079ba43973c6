/*
 * Sets up the intro page from the static state that Game keeps between plays, and starts the next
 * play from it. Showing the page raises the notices that are due, places the level list and
 * unlocks a level that was just passed. PlayGame() then takes the level from the list, passes it
 * to Game and gives the screen over to play.
 */
#include "gameframework/intro/intro_game.h"

#include <utility>

#include "engine/core/scenes.h"
#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/pause/help_panel.h"
#include "gameframework/progress/main_game.h"
#include "headband/check_connection.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localize_text.h"
#include "shell/menu/levels/infinite_scroll_level.h"

// A gameID of 7 gives the keys "T7" and "D7". WhenShown() copies the number to Game, so it has to
// be set before the page is shown.
void IntroGame::SetGameTitle(int gameID) {
    c_gameID = gameID;
    gameTitle->messageKey = "T" + std::to_string(gameID);
    gameDesc->messageKey = "D" + std::to_string(gameID);
}

void IntroGame::Assign(int c_level) {
    topUI->Hide();
    // PlayGame() refuses levels above this one.
    maxLevel = c_level;
    levelList->SetLevelButton(c_level);
}

void IntroGame::WhenCreated() {
    if (!theGame) theGame = Scenes::Find("Game")->Get<Game>();
}

void IntroGame::WhenShown() {
    if (LacksHeadband()) popUpPulvexBand->Show();
    // Reading the flag also clears it, so the notice comes once for each timeout.
    if (std::exchange(Game::b_timeout, false)) popUpTimeOut->Show();
    Game::c_gameID = c_gameID;
    SetUpLevelList();
    UpdateAverageScore();
}

bool IntroGame::LacksHeadband() const { return requireEEG && !GameHeadband::IsConnected(); }

void IntroGame::SetUpLevelList() {
    // Has to come before the exchange below, which clears b_levelUp.
    levelList->AwakeInit(Game::b_levelUp);
    levelList->ignoreLoad = true;
    // Levels count from 1 and the list from 0, so level 5 is entry 4. After a continue or restart
    // the list goes to the level in play, otherwise to the highest one.
    levelList->MoveToCenter((Game::b_continue || Game::b_restart ? Game::level : Game::maxlevel) - 1);
    // The exchange stands first, so the flag is cleared even when the game was not continued.
    if (std::exchange(Game::b_levelUp, false) && Game::b_continue) UnlockRaisedLevel();
}

void IntroGame::UnlockRaisedLevel() {
    auto progress = MainGame::instance;
    // Progress is never lowered: nothing happens if the level is open already or the stored one is
    // higher. With a highest and stored level of 4, passing on to 5 unlocks entry 4 and sets both
    // to 5.
    if (Game::maxlevel >= Game::level || (progress && progress->StatsOf(c_gameID).level > Game::level)) return;
    levelList->UnlockLevel(Game::level - 1);
    Game::maxlevel = Game::level;
    if (progress) progress->StatsOf(c_gameID).level = Game::level;
}

void IntroGame::PlayGame() {
    if (LacksHeadband()) return popUpPulvexBand->Show();
    GameHeadband::RestartNoSignalClock();
    currentLevel = levelList->minButtonNum + 1;
    // A locked level ends here, before b_done or anything in Game has changed.
    if (currentLevel > maxLevel) return;

    b_done = true;
    Game::startlevel = currentLevel;
    theGame->StartGame();
    if (requireEEG && connectionCheck) connectionCheck->StartConnectionCheck();
    topUI->Show();
    object->Hide();
    AudioManager::instance()->PlayUISound(AudioManager::CONFIRM_SOUND);
}

void IntroGame::ClickHelpPanel() {
    help->object->Show();
    help->HelpMode(HelpPanel::BEFORE_PLAY);
}

void IntroGame::UISound() { AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND); }
