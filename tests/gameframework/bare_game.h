#pragma once

#include "gameframework/game/game.h"

/// The least that a game is: it takes answers, four to a level. It plays as game 5.
class BareGame : public Game {
public:
    static constexpr int ID = 5;
    static constexpr int ANSWERS = 4;

    static inline bool keepsRecord = true;
    static inline bool recordsEvents = true;

    bool hasLives = true;
    bool floorsRound = false;
    bool floorsSession = true;

    /// The scene "bare".
    static void BuildScene(Ref<Object> scene);

    void Answer(bool right);
    /// Runs into a fault.
    Routine Stumble();

    Event_Game gameType() const override { return Event_Game::GPLT; }

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override { QueueEvent(TrackEventType::GAMEOVER); }
    bool KeepsBehaviourRecord() const override { return keepsRecord; }
    bool RecordsEvents() const override { return recordsEvents; }
    bool FloorsRoundScore() const override { return floorsRound; }
    bool FloorsSessionScore() const override { return floorsSession; }
    Outcome Judge() const override {
        return hasLives ? Game::Judge() : Outcome{.level = level, .line = "No lives left"};
    }

    int points = 0;
    int answers = 0;
    int correct = 0;
};
