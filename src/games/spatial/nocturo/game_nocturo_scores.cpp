/*
 * Turns what the rounds have recorded into scores, events and closing statistics.
 * StoreRoundBehaviourScore takes the last round in the list, so it has to run before another is
 * added. GetBehaviourScore, EventEnd and StatLines sum over the whole list instead. The spatial
 * score is weighted by row 0, the memory score by the row that fits what a round asked.
 */
#include <fmt/core.h>

#include <algorithm>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/helpers/tally.h"
#include "games/spatial/nocturo/game_nocturo.h"
#include "records/behaviour/nocturo_table.h"

using enum TrackEventType;

namespace {

// The number is a member of the sky inside the round, which a pointer to a member of SkyRecall
// can't reach, so the sums and maxima below take this function.
int StarsOf(const SkyRecall& round) { return round.sky.NumStars; }

}  // namespace

void Game_Nocturo::StoreRoundBehaviourScore() {
    const SkyRecall& round = rounds.back();
    // Every question at full points: 6 stars, 2 planets and the shooting stars make 9 questions,
    // or 630 at an increment of 70. Stars found by cell earn half, so they keep a round below its
    // maximum.
    const int possible = increment * round.Questions();
    const float game = Ratio(round.points, possible);
    const float spatial = round.SpatialScore(GetWeightageData(0));
    maxGameScore += static_cast<float>(possible);
    AddRoundScore(game);

    QueueEvent(GAMESCORE_EEG, game * 100);
    if (round.Planets() > 0) QueueEvent(SUBCALCULATE_P5, round.CorrectPlanets() / round.Planets());
    QueueEvent(SUBCALCULATE_P3, round.c_correctStars / round.sky.NumStars);
    QueueEvent(SUBCALCULATE_P4, round.c_correctGrid / round.sky.NumStars);
    QueueEvent(CORRECTSTARS, round.c_correctStars);
    QueueEvent(CORRECTPLANETS, round.CorrectPlanets());
    QueueEvent(CORRECTSHOOTINGSTARS, round.countedRightly ? 1 : 0);
    QueueEvent(SUBCALCULATE_P6, round.AccuracySum());
    if (!round.distances.empty()) QueueEvent(SUBCALCULATE_P7, spatial);
    QueueEvent(ATTENTION_EEG);
    QueueEvent(SPATIAL_EEG, spatial * 100);
    // The row depends on the round: 0 if it had both planets and shooting stars, 3 if it had
    // neither.
    QueueEvent(MEMORY_EEG, round.MemoryScore(GetWeightageData(round.WeightRow())) * 100);
    QueueEvent(DECISION_EEG);
    QueueEvent(MULTITASK_EEG);
}

void Game_Nocturo::GetBehaviourScore(const std::string& completionDate) {
    const TableRow weights = GetWeightageData(0);
    float memory = 0, spatial = 0;
    std::vector<float> distances;
    for (const SkyRecall& round : rounds) {
        memory += round.MemoryScore(GetWeightageData(round.WeightRow()));
        spatial += round.SpatialScore(weights);
        // Pooled over the rounds, so that in the mean each tap weighs the same, however many its
        // round had.
        distances.insert(distances.end(), round.distances.begin(), round.distances.end());
    }
    // Divided by the rounds of a full game, not by those in the list, so a round that was not
    // played counts as zero.
    const float spatialAccuracy = spatial / MAX_ROUND() * 100;
    const int totalStars = SumOver(rounds, StarsOf);
    const int totalCorrectStars = SumOver(rounds, &SkyRecall::c_correctStars);

    // Both scores are truncated before they are weighted: 76.9 goes into behaviourScore as 76. The
    // spatial statistic below keeps its fraction.
    c_memoryScore = Truncate(memory / MAX_ROUND() * 100);
    c_spatialScore = Truncate(spatialAccuracy);
    behaviourScore = weights[SkyRecall::OF_MEMORY] * c_memoryScore + weights[SkyRecall::OF_SPATIAL] * c_spatialScore;
    statistic1 = static_cast<float>(totalCorrectStars);
    statistic2 = spatialAccuracy;
    KvtxPrint(fmt::format("Game score {}, memory {}, spatial {}", gameScore, c_memoryScore, c_spatialScore));

    // The maxima need at least one round, as std::ranges::max must not be given an empty range.
    // They are the most stars asked for in one round and the most found by near taps in one round.
    const NocturoTable row(completionDate, gameID, level, 0, totalCorrectStars,
                           SumOver(rounds, &SkyRecall::CorrectPlanets), SumOver(rounds, &SkyRecall::countedRightly),
                           SumOver(rounds, &SkyRecall::IsPerfect), totalStars,
                           Ratio(totalCorrectStars, totalStars) * 100, MAX_ROUND(), spatialAccuracy,
                           ExtensionMethods::Mean(distances), StarsOf(std::ranges::max(rounds, {}, StarsOf)),
                           TotalNumStars, std::ranges::max(rounds, {}, &SkyRecall::c_correctStars).c_correctStars);
    UploadResult(row.returnJSON());
}

void Game_Nocturo::EventEnd() {
    QueueEvent(NUMOFCORRECTROUND, c_correctRound);
    // Wrong rounds are summed from the flags in the list, while the correct ones come from a
    // counter of their own.
    QueueEvent(NUMOFWRONGROUND, SumOver(rounds, &SkyRecall::b_wrongRound));
    QueueGameOver(c_correct, c_wrong);
}

std::vector<Game::StatLine> Game_Nocturo::StatLines() const {
    std::vector<StatLine> lines;
    const auto addShare = [&](const char* key, int part, int whole) {
        // A kind of question that never came up has a whole of 0 and gets no line.
        if (whole > 0) lines.push_back({key, OutOf(part, whole)});
    };
    addShare("GameStat_Stars", SumOver(rounds, &SkyRecall::c_correctStars), SumOver(rounds, StarsOf));
    addShare("GameStat_Planets", SumOver(rounds, &SkyRecall::CorrectPlanets), SumOver(rounds, &SkyRecall::Planets));
    addShare("GameStat_Shooting", SumOver(rounds, &SkyRecall::countedRightly),
             SumOver(rounds, &SkyRecall::HasShootingStars));
    addShare("GameStat_Perfect", SumOver(rounds, &SkyRecall::IsPerfect), MAX_ROUND());
    return lines;
}
