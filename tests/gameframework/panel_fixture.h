#pragma once

#include "engine/canvas/label.h"
#include "gameframework/progress/level_result.h"
#include "tests/gameframework/play_fixture.h"

/// The bare game's intro and score panel, for a player with a past.
class PanelFixture : public PlayFixture {
protected:
    void SetUp() override { SignIn(); }

    /// Stores a finished play as a game would.
    static void StorePlay(int level, float game, float behaviour, float brain, int gameID = BareGame::ID) {
        MainGame::instance->SaveGameScore({.gameID = gameID,
                                           .score = game * 20,
                                           .gamescore = game,
                                           .EEGscore = brain,
                                           .behaviourscore = behaviour,
                                           .level = level,
                                           .end = DateTime::UtcNow()});
    }

    /// Ends when the list has come to rest and the gauges have counted up.
    void OpenIntro(int openLevel) {
        Progress().guide = true;
        Progress().level = openLevel;
        OpenScene("bare");
        Wait(1.5f);
    }

    void FinishLevel(bool passing) {
        AnswerAll(passing);
        UntilShown("ScorePanel");
        Wait(1.5f);
    }

    std::string TextOf(std::string_view name) { return Shown(name)->Get<Label>()->text; }
};
