/*
 * Turns the records of a finished level into its scores, events, log lines and uploaded row.
 * Figures boils the rounds down to shares from 0 to 1 and a memory value, and GetBehaviourScore
 * scales these and sends them on. The scores must be set before QueueLevelEvents and LogLevel run,
 * since both read gameScore. How many taps a round asked for is worked out again from the level's
 * lists, so these have to agree with what was played.
 */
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

/// The columns of "weightage.csv". The last is the share of a round's time that earns full marks when it is left over.
enum FarmWeight { STREAK_WEIGHT = 1, TIME_WEIGHT, TAP_WEIGHT, AMPLE_TIME };

/// The speed of processing of a play whose first round was not solved.
constexpr float NO_RESPONSE_TIME = 99;

/// With a streak that is never broken.
int MaximumScore(int animals, int increment) {
    // Without this the bonus term would give -10.
    if (animals == 0) return 0;
    // The first right tap has no bonus. With 5 animals at 10 points each, that is 50 and four
    // bonuses of 10, so 90.
    return animals * increment + (animals < 11 ? 10 * animals - 10 : 20 * animals - 120);
}

}  // namespace

int Game_Herdling::ExpectedTaps(int round) const {
    // The other game types are not counted by taps, so the pasture's counts are not looked up for
    // them.
    if (rules.GameType != HerdlingLevel::CHANGING_FIELD) return 0;
    return std::ranges::count(rules.roundsWithSwapping, round) > 0 ? 2 : field->pasture.spawnNumberPerRound[round];
}

Game_Herdling::LevelFigures Game_Herdling::Figures() const {
    const TableRow weights = GetWeightageData(0);
    const std::vector<int>& counts = field->pasture.spawnNumberPerRound;
    LevelFigures figures{
        .animals = std::reduce(counts.begin(), counts.end()),
        .lvl_WrongCombo = SumOver(rounds, [](const RoundRecord& round) { return round.wrongTaps > 0; })};

    std::vector<float> tapRatios;
    std::vector<float> shownRatios;
    for (int index = 0; const RoundRecord& round : rounds) {
        const int expected = ExpectedTaps(index++);
        // A round that asks for 3 taps and had 1 wrong one gives 3 / 4; a lost round gives 0
        // however many were right.
        const auto ratio = [&](int wrongTaps) { return round.lost ? 0 : Ratio(expected, expected + wrongTaps); };
        tapRatios.push_back(ratio(round.wrongTaps));
        const int allWrongTaps = round.wrongTaps + round.misses;
        // With one round at 3 / 4 and one lost without a wrong tap, P2 is 0.375 but shownP2 is
        // 0.75.
        if (!round.lost || allWrongTaps > 0) shownRatios.push_back(ratio(allWrongTaps));
        // A lost round has a ClickCounter of -1, so it adds one less than it asked for.
        figures.taps += expected + round.ClickCounter();
    }
    // With a round time of 10 and an ample share of 0.5, 4 seconds left give 0.8, and 5 or more
    // give 1. Untimed rounds count as 1.
    figures.P1 = MeanOver(rounds, [&](const RoundRecord& round) {
        return rules.IsTimed() ? Clamp01(Ratio(round.timeLeft, rules.roundTime * weights[AMPLE_TIME])) : 1;
    });
    figures.P2 = ExtensionMethods::Mean(tapRatios);
    figures.shownP2 = shownRatios.empty() ? -1 : ExtensionMethods::Mean(shownRatios);
    // Without a solved round of new animals the memory value stays 0. Such a round also means that
    // animals is at least 1, so the division below is sound.
    if (totalCorrectNew > 0) {
        // Only a streak over all the animals counts.
        const int fullStreaks = lvl_CorrectCombo / figures.animals;
        // fullStreaks is a whole number: a best streak of 7 over 8 animals gives 0, and 8 over 8
        // gives 1.
        figures.memory =
            weights[STREAK_WEIGHT] * fullStreaks + weights[TIME_WEIGHT] * figures.P1 + weights[TAP_WEIGHT] * figures.P2;
    }
    return figures;
}

void Game_Herdling::GetBehaviourScore(const std::string& completionDate) {
    const LevelFigures figures = Figures();
    maxGameScore = MaximumScore(figures.animals, rules.IncrementScore);
    // The points as a percentage of the maximum, 100 at most: 45 of 90 give 50. It is 0 if no
    // round of new animals was solved.
    gameScore = levelScore = totalCorrectNew > 0 ? std::min(Ratio(100.0f * sessionScore, maxGameScore), 100.0f) : 0;
    // The fraction is dropped, so a memory value of 0.876 becomes 87.
    c_memoryScore = Truncate(figures.memory * 100);
    behaviourScore = static_cast<float>(c_memoryScore);
    statistic1 = figures.shownP2 * 100;
    // Level 1 counts as having all its time left, whatever the records say.
    const float timeLeft = level == 1 ? 100 : Ratio(MeanOver(rounds, &RoundRecord::timeLeft), rules.roundTime) * 100;
    // An untimed level after the first shows -1 here, while the uploaded row takes timeLeft as it
    // is.
    statistic2 = level == 1 || rules.IsTimed() ? timeLeft : -1;
    QueueLevelEvents(figures);
    LogLevel(figures);

    // Only the first round adds a response time, so this is the mean of one value at most.
    const float speed = responseTimes.empty() ? NO_RESPONSE_TIME : ExtensionMethods::Mean(responseTimes);
    const HerdlingTable row(completionDate, gameID, level, speed, totalCorrectNew, totalCorrectSwap, totalCorrectHidden,
                            totalWrong, figures.P2 * 100, timeLeft, lvl_CorrectCombo, figures.lvl_WrongCombo,
                            figures.animals);
    UploadResult(row.returnJSON());
}

void Game_Herdling::QueueLevelEvents(const LevelFigures& figures) {
    QueueEvent(HIGHESTCORRECTCOMBO, lvl_CorrectCombo);
    QueueEvent(NUMOFCOMBOWRONG, figures.lvl_WrongCombo);
    for (const RoundRecord& round : rounds) QueueEvent(TIMELEFT, round.timeLeft);
    QueueEvent(GIVENTIME, rules.roundTime);
    QueueEvent(SUBCALCULATE_P1, figures.P1);
    QueueEvent(SUBCALCULATE_P2, figures.P2);
    QueueEvent(TOTALCLICKS, figures.taps);
    QueueRoundScores({.game = gameScore / 100, .memory = figures.memory});
    QueueEvent(NUMOFANIMALS, figures.animals);
}

void Game_Herdling::LogLevel(const LevelFigures& figures) const {
    for (int round = 0; round < MAX_ROUND(); ++round) {
        const SubGameState kind = std::ranges::count(rules.roundsWithDisappearing, round) > 0 ? HidePerRound
                                  : std::ranges::count(rules.roundsWithSwapping, round) > 0   ? SwapPerRound
                                                                                              : SpawnPerRound;
        KvtxPrint(fmt::format("|| GameType[{}]: {}", round, static_cast<int>(kind)));
    }
    KvtxPrint(fmt::format("|| Largest no of consecutive rights: {}", lvl_CorrectCombo));
    KvtxPrint(fmt::format("|| No of consecutive wrongs: {}", figures.lvl_WrongCombo));
    // These lines count the rounds from 1; the others in this log count them from 0.
    for (int round = 0; round < MAX_ROUND(); ++round)
        KvtxPrint(fmt::format("|| Amt time left [round {}]: {}", round + 1, rounds[round].timeLeft));
    KvtxPrint(fmt::format("|| GivenTime: {}", rules.roundTime));
    for (int round = 0; round < MAX_ROUND(); ++round) {
        KvtxPrint(fmt::format("|| [round {}] CorrectTaps: {} || Total clicks per round: {}", round, ExpectedTaps(round),
                              ExpectedTaps(round) + rounds[round].ClickCounter()));
    }
    const TableRow weights = GetWeightageData(0);
    KvtxPrint(fmt::format("|| P1: {} || P2: {} || w1: {} || w2: {} || w3: {} || c1: {}", figures.P1, figures.P2,
                          weights[STREAK_WEIGHT], weights[TIME_WEIGHT], weights[TAP_WEIGHT], weights[AMPLE_TIME]));
    KvtxPrint(fmt::format("|| No of animals to be tapped: {}", figures.taps));
    KvtxPrint(fmt::format("|| Session Score: {} || {}", sessionScore, maxGameScore));
    KvtxPrint(fmt::format("UPLOAD // GameScore: {} || Avg MemoryScore: {} || Avg DifficultyScore: 0", gameScore,
                          figures.memory));
}

// The last line uses mistakes and not totalWrong, so it also has the misses beside a hidden animal
// and right taps that came late and cost points.
std::vector<Game::StatLine> Game_Herdling::StatLines() const {
    return {{"GameStat_NewAnimal", std::to_string(totalCorrectNew)},
            {"GameStat_CorrectSwap", std::to_string(totalCorrectSwap)},
            {"GameStat_HiddenAnimal", std::to_string(totalCorrectHidden)},
            {"GameStat_WrongAnimal", std::to_string(mistakes)}};
}
