#pragma once

#include <vector>

#include "gameframework/game/game.h"
#include "games/memory/platora/belt/plate_belt.h"

class AnswerMark;
class Conveyor;
class DiningRoom;
class FloatingPoints;
class Game_Platora_Button;
class Instruction;
class Label;
class Picture;
class ScoreAnimation;

/// Passing Plates. Dishes come down a belt and are hidden under lids; the player names each when it reaches the end.
/// A level is one round.
class Game_Platora : public Game {
public:
    // Set in the scene
    Ref<Conveyor> conveyor;
    Ref<DiningRoom> room;
    std::vector<Ref<Game_Platora_Button>> platoraButtonList;
    /// Holds the buttons, which come when the countdown has gone.
    Ref<Object> buttonRows;
    Ref<Instruction> instruction;
    /// Asks to remember the first dish, where only one is hidden at a time.
    Ref<Object> firstLine;
    /// Asks to remember the next dish while it still lies open, until that is understood.
    Ref<Object> nextLine;
    Ref<Label> platoraAmtText;
    /// A bar below the count, which fills.
    Ref<Picture> progress;
    Ref<FloatingPoints> incrementTxt;
    Ref<AnswerMark> mark;
    /// The length of the present run, and at the end how many dishes there were.
    Ref<ScoreAnimation> comboTxt, servedTxt;
    Ref<SoundSource> audioSourceBG;

    PlateBelt belt;

    Event_Game gameType() const override { return Event_Game::GPLT; }

    void PlatoraClick(int index);

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    Routine GameOverBanner() override;
    bool FloorsRoundScore() const override { return true; }

    void LevelUpdate();
    void InitGame();
    void GameUpdate();
    void setButtonGrey(bool grey);
    void CountAnswer(bool right);
    void EndCombo();
    void AdjustToAnswers();
    Routine DelayedScore(Ref<ScoreAnimation> scoreText, std::string scoreString);
    int Answers() const { return c_correct + c_wrong; }
    int AverageCombo() const { return totalComboCounter > 0 ? totalCombo / totalComboCounter : 0; }
    float Difficulty() const;

    /// The dish of each kind.
    std::vector<int> platoraUIList;
    int increment = 70;
    int decrement = 50;

    /// The game clock before the countdown, and at the last answer.
    float startRoundTime = 0;
    float lastTapTime = 0;
    float timetoComplete = 0;
    int c_correct = 0;
    int c_wrong = 0;
    /// The present run of right answers, and the longest.
    int comboCount = 0;
    int maxComboCount = 0;
    /// The answers in finished runs of two or more, and how many of those runs there were.
    int totalCombo = 0;
    int totalComboCounter = 0;
    /// From the first right answer of a run to the second, from the third to the fourth, and so on.
    std::vector<float> avgTimeBetweenTwoCorrectTaps;
};
