#pragma once

#include <array>
#include <optional>
#include <vector>

#include "gameframework/game/game.h"
#include "games/decision/cardovel/rules/pair_tally.h"

class AnswerMark;
class CardTable;
class FloatingPoints;
class Instruction;
class PyramidSite;

/// Card Pyramid. The player takes a pyramid of cards apart in pairs that add up to 13, with the help of a draw pile
/// and of a few slots that keep cards face down.
class Game_Cardovel : public Game {
public:
    static constexpr int ROUNDS = 3;

    // Set in the scene
    Ref<CardTable> table;
    Ref<PyramidSite> site;
    Ref<Instruction> instruction;
    Ref<FloatingPoints> points;
    Ref<AnswerMark> cross;

    PyramidBoard board;
    /// The first card of a pair.
    std::optional<CardPlace> Selection;
    /// No round is being played.
    bool GameOver = true;

    Event_Game gameType() const override { return Event_Game::GCDV; }
    int MAX_ROUND() const override { return ROUNDS; }

    void DrawCard();
    void OnCardClick(CardPlace place);

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    bool FloorsRoundScore() const override { return round == 1; }
    void CountRound() override;

    void InitCards();
    Routine TellResult();
    void OnCardSelect(CardPlace place);
    void ClearKing(CardPlace place);
    void ClearCardPair(CardPlace second);
    void WrongCardPair(CardPlace second);
    void ScorePair(CardPlace second, bool correct);
    void OnStashStore(CardPlace slot);
    /// The points float at the card that was tapped last.
    void Award(int amount, CardPlace second);
    void Refuse(CardPlace place);
    void CheckGameOver();
    /// A remark takes the instruction's place until the next move.
    void ShowBoard(const std::string& remark = "");
    /// What there is to explain about a tap that is about to be made; mostly nothing.
    std::string RemarkOn(CardPlace tapped) const;
    std::string RemarkOnDraw() const;
    const char* InstructionKey() const;

    void AddEventCardShown();
    void QueueRoundStart();
    void QueueRoundEnd();
    void StoreRoundBehaviourScore();
    float DifficultyShare() const;

    /// The slots of the open row, and of the storage.
    int Difficulty = 1;
    int c_stashCount = 3;
    int increment = 70;
    int decrement = 70;

    int round = 1;
    PairTally tally;
    PairTally total;
    /// The game clock when the level was set up: the times of all rounds count from there.
    float startRoundTime = 0;
    /// The game clock when a card of the pyramid or the open row last became the selection.
    float f_secondClickDuration = 0;
    float totalTimeToComplete = 0;
    std::array<float, ROUNDS> scoreMemory{};
    std::array<float, ROUNDS> scoreDecision{};
    std::vector<float> responseSpeedPerRound;
};
