#pragma once

#include "gameframework/game/game.h"

/// The least that a game is: it takes answers, four to a level. It plays as game 5.
class BareGame : public Game {
public:
    static constexpr int ID = 5;
    static constexpr int ANSWERS = 4;

    bool keepsRecord = true;
    bool hasLives = true;

    /// The scene "bare".
    static void BuildScene(Ref<Object> scene);

    void Answer(bool right);

    Event_Game gameType() const override { return Event_Game::GPLT; }

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override { QueueEvent(TrackEventType::GAMEOVER); }
    bool KeepsBehaviourRecord() const override { return keepsRecord; }
    bool LevelIsCompleted() const override { return hasLives && Game::LevelIsCompleted(); }
    std::string FailureText() const override { return hasLives ? Game::FailureText() : "No lives left"; }

    int points = 0;
    int answers = 0;
    int correct = 0;
};
