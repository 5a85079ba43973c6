#pragma once

#include "gameframework/progress/main_game.h"
#include "tests/driver/driver_fixture.h"
#include "tests/gameframework/bare_game.h"

/// A signed-in guest in a "main" that has only the games' services, and the bare game to play.
class PlayFixture : public DriverFixture {
protected:
    void SignIn();
    /// Enters the bare game as a user who knows its tutorial and has come to that level, and ends in timed play.
    void BeginPlay(int level = 1);
    void PassCountdown();
    /// Ends when the result is stored.
    void AnswerAll(bool right);

    static Ref<BareGame> TheGame();
    static MainGame::GameStats& Progress() { return MainGame::instance->StatsOf(BareGame::ID); }
};
