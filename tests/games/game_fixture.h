#pragma once

#include <string>
#include <vector>

#include "engine/core/scenes.h"
#include "engine/storage/json.h"
#include "gameframework/game/game.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "tests/driver/driver_fixture.h"
#include "tests/players/built_games.h"
#include "tests/players/player.h"
#include "tests/support/signed_in.h"

/// A signed-in guest in the menu, and one game to play.
template <class GameClass>
class GameFixture : public DriverFixture {
protected:
    explicit GameFixture(BuiltGame which) : built(std::move(which)) { SignInAsGuest(*this); }

    static Ref<GameClass> TheGame() { return Scenes::Find<GameClass>(); }
    MainGame::GameStats& Progress() const { return MainGame::instance->StatsOf(built.id); }

    /// Ends before play, with the help on show at a first visit.
    void OpenLevel(int level) {
        Wait(1);
        built.Open(*this, level);
    }

    /// Ends in timed play.
    void BeginLevel(int level) {
        OpenLevel(level);
        Player::BeginPlay(*this);
    }

    /// Of the events of one type that the play has queued.
    static std::vector<int> Values(TrackEventType type) {
        std::vector<int> values;
        for (const TrackEvent& event : TheGame()->gameEvent) {
            if (event.c_event == type) values.push_back(static_cast<int>(event.value_1));
        }
        return values;
    }

    std::vector<Gamescore> Plays(int level) const {
        return DatabaseHandler::instance->QueryGameScoreCommand(built.id, level, 0, 99);
    }

    /// Of the last play.
    Json BehaviourRow() const {
        const std::string completed = Plays(MainGame::instance->lastGamescore.level).back().completionDate;
        return DatabaseHandler::instance->QueryBehaviourTracking(built.id, completed).value();
    }

    const BuiltGame built;
};
