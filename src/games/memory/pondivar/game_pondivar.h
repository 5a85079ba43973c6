#pragma once

#include <algorithm>
#include <array>
#include <vector>

#include "gameframework/game/game.h"
#include "games/memory/pondivar/pond/flock.h"

class Game_Pondivar_Duck;
class Instruction;
class Picture;
class QuestionSign;

/// Duck Pond. The player learns which way the ducks of some kinds face. A clap startles them, some land the other way
/// round, and the player picks those that turned, or those that did not.
class Game_Pondivar : public Game {
public:
    // Set in the scene
    std::array<Ref<Game_Pondivar_Duck>, Flock::MOST_DUCKS> duckList;
    /// Holds the kinds' icons.
    Ref<Object> questionObj;
    std::array<Ref<Picture>, Flock::MAXDUCKTYPE> icon_focusDuck;
    Ref<Instruction> instruction;
    Ref<QuestionSign> questionSign;
    /// Covers the pond while a tap on it counts.
    Ref<Object> clickCollider;
    /// Shown while ducks can be picked.
    Ref<Object> confirmButton;
    Ref<SoundSource> audioSource2;

    Flock flock;

    Event_Game gameType() const override { return Event_Game::GPDV; }

    void Clicked();
    void ClickDuck(int index);
    void CheckAllAnswer();

private:
    /// How a round's picks were judged.
    struct RoundResult {
        int ducks = 0;
        int kinds = 0;
        int answers = 0;
        std::array<int, Flock::MAXDUCKTYPE> selectedOfKind{};
        int selected = 0;
        int selectedAnswers = 0;
        /// Before they are raised to 0.
        int points = 0;

        int Wrong() const { return std::max(selected, answers) - selectedAnswers; }
        bool IsExact() const { return Wrong() == 0; }
        /// The ducks that were rightly picked or left.
        int RightJudgements() const { return ducks - (selected - selectedAnswers) - (answers - selectedAnswers); }
    };

    /// The sums over the level's rounds.
    struct Totals {
        int answers = 0;
        int selectedAnswers = 0;
        int wrong = 0;
        int exactRounds = 0;
        /// All answers were picked, whatever else was.
        int perfectRounds = 0;
    };

    void PrepareLevel() override { InitGame(); }
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    bool FloorsRoundScore() const override { return displayRound == 1; }

    void InitGame();
    Routine PlayRound();
    Routine Memorise();
    void AskQuestion();
    void QueueRoundStart();
    RoundResult JudgeDucks();
    void QueueRoundEnd(const RoundResult& result);
    void PlayWings();
    Totals Total() const;
    float Difficulty() const;

    float f_maxFlyTimer = 3;
    int increment = 70;
    int decrement = 50;

    int displayRound = 1;
    // The game clock at the round's set-up, at the start of the memorising, and when the ducks turned for home.
    float startRoundTime = 0;
    float timetoRemember = 0;
    float duckLandedTime = 0;
    /// From then to the confirmation, in the last round.
    float responseTime = 0;
    std::vector<RoundResult> results;
};
