#pragma once

#include <vector>

#include "engine/core/scenes.h"
#include "gameframework/progress/main_game.h"
#include "games/memory/tilvane/game_tilvane.h"
#include "tests/driver/driver_fixture.h"
#include "tests/players/tilvane_player.h"
#include "tests/support/signed_in.h"

/// A signed-in guest in the menu, and Tile Pairs to play.
class TilvaneFixture : public DriverFixture {
protected:
    TilvaneFixture() { SignInAsGuest(*this); }

    static Ref<Game_Tilvane> TheGame() { return Scenes::Find<Game_Tilvane>(); }
    static MainGame::GameStats& Progress() { return MainGame::instance->StatsOf(1); }

    /// Ends in timed play.
    void BeginLevel(int level) {
        Wait(1);
        Progress().level = level;
        OpenScene("tilvane");
        Player::BeginPlay(*this);
    }

    void TapPair(bool matching) { TilvanePlayer::TapPair(*this, matching); }

    /// Of the events of one type that the play has queued.
    static std::vector<int> Values(TrackEventType type) {
        std::vector<int> values;
        for (const TrackEvent& event : TheGame()->gameEvent) {
            if (event.c_event == type) values.push_back(static_cast<int>(event.value_1));
        }
        return values;
    }
};
