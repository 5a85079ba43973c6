/*
 * Turns the counts of a Cardovel level into tracking events, behaviour scores, an uploaded result
 * row and lines of statistics. A round's counts gather in `tally`; StoreRoundBehaviourScore takes
 * the round's scores from it and adds it to `total`, from which the level's results are read.
 * QueueRoundEnd reads `tally` and `roundScore`, so it has to run before StoreRoundBehaviourScore
 * clears them.
 */
#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/tables/level_system.h"
#include "games/decision/cardovel/cardovel_row.h"
#include "games/decision/cardovel/game_cardovel.h"
#include "records/behaviour/cardovel_table.h"

using enum TrackEventType;

namespace {

float PercentCorrect(PairTally::Count count) { return Ratio(count.correct, count.correct + count.wrong) * 100; }

/// Raises the middle of the scale from 0 to 100.
int Lifted(int percent) { return Truncate(std::pow(Clamp01(percent / 100.0f), 0.8f) * 100); }

}  // namespace

void Game_Cardovel::AddEventCardShown() { QueueEvent(NUMOFCARDSHOWN, board.OpenCount()); }

void Game_Cardovel::QueueRoundStart() {
    MarkRound(round);
    QueueEvent(DISPLAYSLOT, Difficulty);
    QueueEvent(HIDDENSLOT, c_stashCount);
    QueueEvent(CURRENTLVL, level);
    QueueEvent(ROUNDNUM, round);
    QueueEvent(ROUNDSTART);
}

void Game_Cardovel::QueueRoundEnd() {
    QueueEvent(CLEARK, tally.kCount);
    for (size_t kind = 0; kind < tally.pairs.size(); ++kind) {
        QueueEvent(PairTally::KINDS[kind].wrongEvent, tally.pairs[kind].wrong);
        QueueEvent(PairTally::KINDS[kind].correctEvent, tally.pairs[kind].correct);
    }
    // Moves() already includes the Kings that were queued on their own above, so the two numbers
    // must not be added up.
    QueueEvent(CORRECTPERROUND, tally.Moves().correct);
    QueueEvent(WRONGPERROUND, tally.Moves().wrong);
    QueueEvent(TOTALCARDSTORED, tally.cardStoredCount);
    QueueEvent(TOTALCARDUSED, tally.StoredCards().correct);
    QueueEvent(ROUNDEND);
    QueueEvent(ROUNDSCORE, roundScore);
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

// `round` must lie between 1 and ROUNDS, as it indexes the score arrays. The scores are taken
// before `tally` is reset, and `total` has to receive the round before that too.
void Game_Cardovel::StoreRoundBehaviourScore() {
    // Full points mean one increment for each of the 21 pyramid cards: 1470 at an increment of 70.
    // A pair within the pyramid gains 2.2 increments for two cards, so the share is capped at 1.
    const float fullPoints = increment * PyramidBoard::PYRAMID_CARDS;
    AddRoundScore(std::min(Ratio(roundScore, fullPoints), 1.0f));
    scoreMemory[round - 1] = tally.MemoryScore();
    scoreDecision[round - 1] = tally.DecisionScore();
    // A round without a correct pyramid pair adds no entry, which avoids a division by zero and
    // keeps the round out of the mean speed.
    if (const int pairs = tally.PyramidPairs().correct; pairs > 0)
        responseSpeedPerRound.push_back((Clock::Now() - startRoundTime) / pairs);
    totalTimeToComplete = SecondsPlayed();
    total += tally;
    tally = {};
    roundScore = 0;
}

// Storage slots and open slots weigh half each: more storage raises the share, more open slots
// lower it. With 3 storage slots where 6 is the largest, and 2 open slots where 5 is the largest,
// it is 0.25 + 0.3 = 0.55.
float Game_Cardovel::DifficultyShare() const {
    float maxStashCount = 0;
    float maxHandCount = 0;
    for (int index = 0; index < MAX_ROUND(); ++index) {
        const TableRow row = levelSys->GetLevelData(index);
        maxStashCount = std::max(maxStashCount, row[CardovelRow::STORAGE_SLOTS]);
        maxHandCount = std::max(maxHandCount, row[CardovelRow::OPEN_SLOTS]);
    }
    return Ratio(c_stashCount * 0.5f, maxStashCount) + Ratio((maxHandCount - Difficulty) * 0.5f, maxHandCount);
}

void Game_Cardovel::GetBehaviourScore(const std::string& completionDate) {
    const RoundScores mean{.memory = ExtensionMethods::Mean(scoreMemory),
                           .decision = ExtensionMethods::Mean(scoreDecision)};
    QueueLevelScores(DifficultyShare(), mean);

    // Pairing every stored card rightly with one of the pyramid makes 60, and that is full marks.
    c_memoryScore = Lifted(Truncate(mean.memory * 100) * 10 / 6);
    // A mean of 0.5 becomes 50 and is lifted to 57 here; the same mean for memory is first
    // stretched to 83 and then lifted to 86.
    c_decisionScore = Lifted(Truncate(mean.decision * 100));
    behaviourScore = (c_memoryScore + c_decisionScore) * 0.5f;
    difficultyScore = DifficultyShare() * 100;
    statistic1 = total.StoredCards().correct;
    statistic2 = PercentCorrect(total.StoredCards());

    const PairTally::Count pairs = total.PyramidPairs();
    const CardovelTable row(completionDate, gameID, level, ExtensionMethods::Mean(responseSpeedPerRound), pairs.correct,
                            pairs.wrong, total.StorageMatches(), PercentCorrect(pairs), total.StoredCards().correct,
                            statistic2, Difficulty, c_stashCount, totalTimeToComplete);
    UploadResult(row.returnJSON());
}

// The move counts come from `total`, so the last round must have been stored by then.
void Game_Cardovel::EventEnd() {
    QueueEvent(GAMESCORE, sessionScore);
    QueueGameOver(total.Moves().correct, total.Moves().wrong);
}

std::vector<Game::StatLine> Game_Cardovel::StatLines() const {
    return {{"GameStat_PyramidPairs", std::to_string(total.PyramidPairs().correct)},
            {"GameStat_WrongPyramidPairs", std::to_string(total.PyramidPairs().wrong)},
            {"GameStat_Storage", std::to_string(total.StorageMatches())}};
}
