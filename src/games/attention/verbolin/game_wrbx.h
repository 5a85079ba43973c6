#pragma once

#include "gameframework/game/game.h"
#include "games/attention/verbolin/classroom/classroom.h"
#include "games/attention/verbolin/rules/twisted_word.h"
#include "games/attention/verbolin/rules/word_dealer.h"

class ChalkWord;
class FloatingPoints;
class Game_WRBX_StudentController;
class Instruction;
class Pupils;
class StarRow;

/// Twisted Words. A word is chalked up with flipped and broken letters, and the player picks it among look-alikes.
class Game_WRBX : public Game {
public:
    // Set in the scene
    Ref<ChalkWord> chalkWord;
    std::vector<OptionTile> options;
    /// Holds the options and the timer.
    Ref<Object> answerCanvasGroup;
    Ref<Game_WRBX_Timer> circleTimer;
    Ref<Game_WRBX_StudentController> teacherController;
    Ref<Pupils> pupils;
    Ref<Label> lessonText, dayText, dateText;
    Ref<Instruction> instruction;
    Ref<StarRow> stars;
    Ref<FloatingPoints> mScoreText;
    Ref<Object> incrementTextPos;

    WordQuestion question;
    bool canAnswer = false;

    Event_Game gameType() const override { return Event_Game::WRBX; }
    void ClickAnswer(int index);

private:
    /// What a round asked, and how it went.
    struct Round {
        int letters = 0;
        int choices = 0;
        /// The twists that its row asked for, and those for which the word had letters.
        TwistedWord::Counts asked{}, shown{};
        bool correct = false;
        /// 0 unless the answer was right.
        float answerTime = 0;
        float scoreGame = 0;
        float scoreSpatial = 0;
    };

    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    std::vector<BestStatistic> BestStatistics() const override;
    Routine GameOverBanner() override;
    bool FloorsRoundScore() const override { return true; }

    void ShowDate();
    WordDealer::Request RoundRequest() const;
    void LevelInit();
    void ShowOptions();
    Routine Timer();
    void Reward();
    void TimedOut();
    void MarkOption(int index);
    void StoreRoundBehaviourScore();
    /// The mean of the right answers, in seconds; 0 without any.
    float SecondsPerRightAnswer() const;

    int increment = 70;
    int decrement = 50;
    int bonusIncrement = 0;
    int timeOutPenalty = 0;
    /// Seconds; without a limit there is no timer.
    float timeLimit = 0;
    float bonusTimeLimit = 0;

    WordDealer dealer;
    int gameRound = 1;
    float startRoundTime = 0;
    std::vector<Round> rounds;
};
