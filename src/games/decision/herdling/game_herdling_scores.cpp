#include <fmt/core.h>

#include <algorithm>
#include <numeric>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/helpers/tally.h"
#include "games/decision/herdling/field/game_herdling_pool_manager.h"
#include "games/decision/herdling/game_herdling.h"
#include "records/behaviour/herdling_table.h"

using enum TrackEventType;

namespace {

/// The speed of processing of a play whose first round was not solved.
constexpr float NO_RESPONSE_TIME = 99;

/// With a streak that is never broken.
int MaximumScore(int animals, int increment) {
    if (animals == 0) return 0;
    return animals * increment + (animals < 11 ? 10 * animals - 10 : 20 * animals - 120);
}

}  // namespace

int Game_Herdling::ExpectedTaps(int round) const {
    if (rules.GameType != HerdlingLevel::CHANGING_FIELD) return 0;
    return std::ranges::count(rules.roundsWithSwapping, round) > 0 ? 2 : field->pasture.spawnNumberPerRound[round];
}

void Game_Herdling::GetBehaviourScore(const std::string& completionDate) {
    const TableRow weights = GetWeightageData(0);
    const std::vector<int>& counts = field->pasture.spawnNumberPerRound;
    const int animals = std::reduce(counts.begin(), counts.end());
    const auto lvl_WrongCombo = static_cast<int>(MAX_ROUND() - std::ranges::count(rounds, 0, &RoundRecord::wrongTaps));

    std::vector<float> timeRatios;
    std::vector<float> tapRatios;
    int taps = 0;
    for (int index = 0; const RoundRecord& round : rounds) {
        const int expected = ExpectedTaps(index++);
        timeRatios.push_back(rules.IsTimed() ? Clamp01(Ratio(round.timeLeft, rules.roundTime * weights[4])) : 1);
        tapRatios.push_back(round.lost ? 0 : Ratio(expected, expected + round.wrongTaps));
        taps += expected + round.ClickCounter();
    }
    const float P1 = ExtensionMethods::Mean(timeRatios);
    const float P2 = ExtensionMethods::Mean(tapRatios);
    const bool foundAFlock = totalCorrectNew > 0;
    const float memory =
        foundAFlock ? weights[1] * (lvl_CorrectCombo / animals) + weights[2] * P1 + weights[3] * P2 : 0;

    maxGameScore = MaximumScore(animals, rules.IncrementScore);
    gameScore = levelScore = foundAFlock ? Ratio(100.0f * sessionScore, maxGameScore) : 0;
    c_memoryScore = Truncate(memory * 100);
    behaviourScore = static_cast<float>(c_memoryScore);
    statistic1 = P2 * 100;
    statistic2 = level == 1 ? 100 : Ratio(MeanOver(rounds, &RoundRecord::timeLeft), rules.roundTime) * 100;

    QueueEvent(HIGHESTCORRECTCOMBO, lvl_CorrectCombo);
    QueueEvent(NUMOFCOMBOWRONG, lvl_WrongCombo);
    for (const RoundRecord& round : rounds) QueueEvent(TIMELEFT, round.timeLeft);
    QueueEvent(GIVENTIME, rules.roundTime);
    QueueEvent(SUBCALCULATE_P1, P1);
    QueueEvent(SUBCALCULATE_P2, P2);
    QueueEvent(TOTALCLICKS, taps);
    QueueRoundScores({.game = gameScore / 100, .memory = memory});
    QueueEvent(NUMOFANIMALS, animals);

    LogRounds();
    KvtxPrint(fmt::format("|| Largest no of consecutive rights: {}", lvl_CorrectCombo));
    KvtxPrint(fmt::format("|| No of consecutive wrongs: {}", lvl_WrongCombo));
    KvtxPrint(fmt::format("|| GivenTime: {}", rules.roundTime));
    KvtxPrint(fmt::format("|| P1: {} || P2: {} || w1: {} || w2: {} || w3: {} || c1: {}", P1, P2, weights[1], weights[2],
                          weights[3], weights[4]));
    KvtxPrint(fmt::format("|| No of animals to be tapped: {}", taps));
    KvtxPrint(fmt::format("|| Session Score: {} || {}", sessionScore, maxGameScore));
    KvtxPrint(
        fmt::format("UPLOAD // GameScore: {} || Avg MemoryScore: {} || Avg DifficultyScore: 0", gameScore, memory));

    const float speed = responseTimes.empty() ? NO_RESPONSE_TIME : ExtensionMethods::Mean(responseTimes);
    const HerdlingTable row(completionDate, gameID, level, speed, totalCorrectNew, totalCorrectSwap, totalCorrectHidden,
                            totalWrong, statistic1, statistic2, lvl_CorrectCombo, lvl_WrongCombo, animals);
    UploadResult(row.returnJSON());
}

void Game_Herdling::LogRounds() const {
    for (int round = 0; round < MAX_ROUND(); ++round) {
        const SubGameState kind = std::ranges::count(rules.roundsWithDisappearing, round) > 0 ? HidePerRound
                                  : std::ranges::count(rules.roundsWithSwapping, round) > 0   ? SwapPerRound
                                                                                              : SpawnPerRound;
        KvtxPrint(fmt::format("|| GameType[{}]: {}", round, static_cast<int>(kind)));
        KvtxPrint(fmt::format("|| Amt time left [round {}]: {}", round + 1, rounds[round].timeLeft));
        KvtxPrint(fmt::format("|| [round {}] CorrectTaps: {} || Total clicks per round: {}", round, ExpectedTaps(round),
                              ExpectedTaps(round) + rounds[round].ClickCounter()));
    }
}

std::vector<Game::StatLine> Game_Herdling::StatLines() const {
    return {{"GameStat_NewAnimal", std::to_string(totalCorrectNew)},
            {"GameStat_CorrectSwap", std::to_string(totalCorrectSwap)},
            {"GameStat_HiddenAnimal", std::to_string(totalCorrectHidden)},
            {"GameStat_WrongAnimal", std::to_string(totalWrong)}};
}
