/*
 * Turns what Game_Petalune counted into events, scores and statistics. QueueRoundStart reports a
 * new garden, and StoreRoundBehaviourScore rates a finished round and appends it to the results.
 * At the end of the level GetBehaviourScore, EventEnd and StatLines add up those results, so they
 * depend on every round having been stored. Memory is judged by the watering, decision by the
 * planting.
 */
#include <fmt/core.h>

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/helpers/tally.h"
#include "games/decision/petalune/game_petalune.h"
#include "records/behaviour/petalune_table.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// The columns of "weightage.csv".
enum GardenWeight { WATERING_WEIGHT = 1, PLOT_WEIGHT, EXPONENT_CONSTANT, MEMORY_WEIGHT, DECISION_WEIGHT };

}  // namespace

void Game_Petalune::QueueRoundStart() {
    std::vector<int16_t> soilLengths;
    // Leaves out packets without seeds, so the list and the count queued below describe what can
    // really be planted.
    for (const SeedPacket& packet : plan.packets) {
        if (packet.seeds > 0) soilLengths.push_back(packet.soilLength);
    }
    QueueEvent(NUMOFWATER, plan.water);
    QueueEvent(TYPEOFFLOWER, soilLengths);
    QueueEvent(TYPEOFFLOWER, static_cast<int>(soilLengths.size()));
    QueueEvent(MATRIXSIZE, {static_cast<int16_t>(plan.order.i_boardx), static_cast<int16_t>(plan.order.i_boardy)});
    QueueEvent(ROUNDNUM, gameRound);
    QueueEvent(ROUNDSTART);
    MarkRound(gameRound);
}

void Game_Petalune::StoreRoundBehaviourScore() {
    const TableRow weights = GetWeightageData(0);
    const int plots = round.Plots();
    const int marks = round.Marks();
    // Each plot and each mark can earn the increment once: 6 plots and 2 marks at 70 points make
    // 560.
    const int maxPoints = increment * (plots + marks);
    // P1 / P2 is the memory score. The plots count in full on both sides, so a larger garden
    // softens missed drops. With weights of 3 and 1, 2 of 4 marks and 6 plots give (1.5 + 6) / (3
    // + 6), about 0.83.
    const float P1 = weights[WATERING_WEIGHT] * Ratio(round.correctWater, marks) + weights[PLOT_WEIGHT] * plots;
    const float P2 = weights[WATERING_WEIGHT] + weights[PLOT_WEIGHT] * plots;
    const float P3 = Ratio(round.correctSeeds, plots);
    // P3 raised to P4 / P5 is the decision score. Two-seed plots lower the exponent, which lifts a
    // partial result and leaves a full one at 1. With a constant of 2, 6 plots of which 2 are such
    // plots, and 3 right seeds, it is 0.5 to the power 6 / 8, about 0.59.
    const float P4 = weights[EXPONENT_CONSTANT] + (plots - round.twoSeedPlots);
    const float P5 = P4 + round.twoSeedPlots;
    round.scores = {
        .game = Ratio(roundScore, maxPoints), .memory = Ratio(P1, P2), .decision = std::pow(P3, Ratio(P4, P5))};
    round.perfect = roundScore == maxPoints;
    maxGameScore += maxPoints;
    // Stores a copy, so the scores and the perfect flag must be set before this.
    results.push_back(round);
    AddRoundScore(round.scores.game);

    GameHeadband::MarkGraph(Localized("PlotsWatered", OutOf(round.correctWater, marks)),
                            GameHeadband::AnswerColor(round.correctWater == marks));
    QueueEvent(NUMOFFLOWER, plots);
    QueueEvent(PL_CORRECTWATER, round.correctWater);
    QueueEvent(PL_2SEEDPLOTS, round.twoSeedPlots);
    QueueEvent(SUBCALCULATE_P1, P1);
    QueueEvent(SUBCALCULATE_P2, P2);
    QueueEvent(SUBCALCULATE_P3, P3);
    QueueEvent(SUBCALCULATE_P4, P4);
    QueueEvent(SUBCALCULATE_P5, P5);
    QueueEvent(NUMOFPLANTCORRECT, round.correctSeeds);
    QueueEvent(NUMOFPLANTWRONG, round.wrong);

    KvtxPrint(fmt::format("========== Round {} ==========", gameRound));
    KvtxPrint(fmt::format("|| Round score: {} || Total num of water & flowers: {} || Increment: {}", roundScore,
                          plots + marks, increment));
    KvtxPrint(
        fmt::format("|| Correct water: {} || Total water: {} || Weightage: {} || Num of flowers: {} || Weightage: {}",
                    round.correctWater, marks, weights[WATERING_WEIGHT], plots, weights[PLOT_WEIGHT]));
    KvtxPrint(fmt::format("|| P1: {}|| P2: {}", P1, P2));
    KvtxPrint(fmt::format("|| Correct plant: {} || Num of flowers: {} || Seeds with 2 plots: {} || constant: {}",
                          round.correctSeeds, plots, round.twoSeedPlots, weights[EXPONENT_CONSTANT]));
    KvtxPrint(fmt::format("|| P3: {} || P4: {} || p5: {}", P3, P4, P5));
    KvtxPrint(fmt::format("Per round // GameScore: {} // MemoryScore: {} // DecisionScore: {}", round.scores.game,
                          round.scores.memory, round.scores.decision));
    // Cleared last, since the ratio, the perfect flag and the log above still read it. The next
    // round then starts from 0.
    roundScore = 0;
}

// Averages the round scores, combines them by weight and uploads one row of totals and maxima.
void Game_Petalune::GetBehaviourScore(const std::string& completionDate) {
    RoundScores sum;
    int mostPlots = 0, mostSoils = 0, mostFlowers = 0, mostBloomed = 0;
    for (const RoundResult& each : results) {
        sum.memory += each.scores.memory;
        sum.decision += each.scores.decision;
        mostPlots = std::max(mostPlots, each.Plots());
        mostSoils = std::max(mostSoils, each.order.i_soilType);
        mostFlowers = std::max(mostFlowers, each.order.i_flowerType);
        mostBloomed = std::max(mostBloomed, each.flowersBloomed);
    }
    // Divides by the fixed number of rounds, not by the results stored, so a round not played
    // would count as 0. A sum of 2.5 gives 50.
    c_memoryScore = Truncate(sum.memory / MAX_ROUND() * 100);
    c_decisionScore = Truncate(sum.decision / MAX_ROUND() * 100);
    const TableRow weights = GetWeightageData(0);
    behaviourScore = weights[MEMORY_WEIGHT] * c_memoryScore + weights[DECISION_WEIGHT] * c_decisionScore;

    // There is one seed for each plot, so the plots add up to the seeds.
    const int seeds = SumOver(results, &RoundResult::Plots);
    const int seedsWithTwoSoils = SumOver(results, &RoundResult::seedsWithTwoSoils);
    const int correctSeeds = SumOver(results, &RoundResult::correctSeeds);
    const int correctWater = SumOver(results, &RoundResult::correctWater);
    const int flowersBloomed = SumOver(results, &RoundResult::flowersBloomed);
    statistic1 = flowersBloomed;
    statistic2 = Ratio(correctWater, SumOver(results, &RoundResult::Marks)) * 100;
    // The arguments go by position, so their order must match the table's constructor. Summing the
    // perfect flags counts the perfect rounds.
    const PetaluneTable row(completionDate, gameID, level, ExtensionMethods::Mean(responseSpeedPerRound), correctSeeds,
                            correctWater, SumOver(results, &RoundResult::perfect), seeds, Ratio(correctSeeds, seeds),
                            MAX_ROUND(), flowersBloomed, statistic2, mostPlots, mostSoils, mostFlowers,
                            seedsWithTwoSoils, seeds - seedsWithTwoSoils, mostBloomed);
    UploadResult(row.returnJSON());
    KvtxPrint(fmt::format("UPLOAD - {} || {}", gameScore, c_decisionScore));
}

void Game_Petalune::EventEnd() {
    // Right seeds and right drops together make the number of correct answers, against all
    // mistakes.
    QueueGameOver(SumOver(results, &RoundResult::correctSeeds) + SumOver(results, &RoundResult::correctWater),
                  SumOver(results, &RoundResult::wrong));
}

std::vector<Game::StatLine> Game_Petalune::StatLines() const {
    // Takes either a field or a method of RoundResult, as Plots and Marks are methods.
    const auto total = [&](auto measure) { return SumOver(results, measure); };
    return {{"GameStat_CorrectSeed", OutOf(total(&RoundResult::correctSeeds), total(&RoundResult::Plots))},
            {"GameStat_CorrectSoil", OutOf(total(&RoundResult::correctWater), total(&RoundResult::Marks))},
            {"GameStat_Perfect", OutOf(total(&RoundResult::perfect), MAX_ROUND())}};
}
