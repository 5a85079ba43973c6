/*
 * Turns what the taps counted into a score for each round, then into the results of the whole
 * game. After a round, the points and a memory score are worked out from that round's pairs and
 * queued; the memory score also goes into rd_scoreMemory. At the end the mean of those slots
 * becomes the behaviour score, the level's rows give the difficulty, and both leave with the
 * counts in one uploaded row. InitWeightageVariables has to run first, because the rounds write
 * into its slots by index.
 */
#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/tables/level_system.h"
#include "games/memory/tilvane/game_tilvane.h"
#include "games/memory/tilvane/tilvane_row.h"
#include "records/behaviour/tilvane_table.h"

using enum TrackEventType;

namespace {

/// The columns of "weightage.csv".
enum Weight { PAIRS_WEIGHT = 1, LAYERS_WEIGHT, TURN_WEIGHT };

/// 1 without a wrong pair. Each further one weighs more than the last.
float Accuracy(int correct, int wrong) {
    // With 8 right and 4 wrong, 4 to the power 1.5 is 8, so the result is 8 / 16 = 0.5. One wrong
    // pair would give 8 / 9.
    return Ratio(static_cast<float>(correct), std::pow(static_cast<float>(wrong), 1.5f) + static_cast<float>(correct));
}

}  // namespace

// A slot that no round fills stays 0 and still counts in the mean.
void Game_Tilvane::InitWeightageVariables(int arraySize) { rd_scoreMemory.assign(arraySize, 0); }

void Game_Tilvane::StoreRoundBehaviourScore(int round) {
    // What the round earns with every pair found and nothing deducted: 6 pairs at 10 points make
    // 60.
    const auto possible = static_cast<float>(increment * dealer.numPairs);
    maxGameScore += possible;
    const float game = Ratio(static_cast<float>(roundScore), possible);
    AddRoundScore(game);

    // A few second looks at a tile are free.
    const float peeking =
        Ratio(static_cast<float>(doubleFlip * doubleFlip), static_cast<float>(totalAvailClickPerLevel));
    // Peeking costs nothing until the square of doubleFlip exceeds the available pairs counted so
    // far. With 20 available, 3 flips give 9 / 20 and are free, while 5 give 25 / 20 and take off
    // 0.125. Half of the accuracy makes 0.5 the best score.
    rd_scoreMemory[round] = 0.5f * (Accuracy(i_correctPerRound, i_wrongPerRound) + std::min(0.0f, 1 - peeking));

    QueueRoundScores({.game = game, .memory = rd_scoreMemory[round]});
}

void Game_Tilvane::GetBehaviourScore(const std::string& completionDate) {
    // A round scores 0.5 at best, so 200 brings the mean to a scale that ends at 100: 0.4 becomes
    // 80.
    c_memoryScore = Truncate(ExtensionMethods::Mean(rd_scoreMemory) * 200);
    behaviourScore = static_cast<float>(c_memoryScore);
    difficultyScore = Difficulty();
    QueueEvent(DIFFICULTY_EEG, difficultyScore);
    statistic1 = static_cast<float>(i_correctCount);
    statistic2 = PairAccuracy();

    const TilvaneTable row(completionDate, gameID, level, ExtensionMethods::Mean(responseTimePerRound), i_wrongCount,
                           i_correctCount, doubleFlip, PairAccuracy(), i_totalTilesPerLevel, i_totalOrientationChange,
                           maxNumberLayer + 1, SecondsPlayed());
    UploadResult(row.returnJSON());
}

// The level's first rows are measured against one that no round plays, and which holds the game's largest board.
float Game_Tilvane::Difficulty() const {
    using enum TilvaneRow::Column;
    const TableRow weights = GetWeightageData(0);
    const TableRow largest = levelSys->GetLevelData(9 * MAX_ROUND());
    float pairs = 0;
    float layers = 0;
    float turns = 0;
    for (int i = 0; i < MAX_ROUND(); ++i) {
        // Rounds count from 1 here, the loop from 0.
        const TableRow row = RoundRow(i + 1);
        pairs += row[PAIRS] / largest[PAIRS];
        layers += row[LAYERS] / largest[LAYERS];
        turns += row[TURN];
    }
    // The sums run over all rounds, so the division below makes them means. Rounds with half the
    // largest board's pairs add 50 times the weight of pairs.
    const float sum = pairs * weights[PAIRS_WEIGHT] + layers * weights[LAYERS_WEIGHT] + turns * weights[TURN_WEIGHT];
    return sum / static_cast<float>(MAX_ROUND()) * 100;
}

// Over the whole game, in percent: 12 right and 4 wrong give 12 / 20, so 60.
float Game_Tilvane::PairAccuracy() const { return Accuracy(i_correctCount, i_wrongCount) * 100; }

void Game_Tilvane::EventEnd() {
    QueueEvent(GAMESCORE, sessionScore);
    QueueGameOver(i_correctCount, i_wrongCount);
}

std::vector<Game::StatLine> Game_Tilvane::StatLines() const {
    return {{"GameStat_Incorrect", std::to_string(i_wrongCount)},
            {"GameStat_Correct", std::to_string(i_correctCount)},
            {"GameStat_Double", std::to_string(doubleFlip)}};
}
