/*
 * Turns the finished level's tally into scores, events, an uploaded result and the lines of the
 * statistics. GetBehaviourScore leads: it sets the game score, has the terms and totals queued,
 * and then derives the decision and multitasking scores for the result. StatLines reads the tally
 * on its own and changes nothing.
 */
#include <fmt/format.h>

#include <algorithm>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "records/behaviour/crosvel_table.h"

using enum TrackEventType;

void Game_VRKN::GetBehaviourScore(const std::string& completionDate) {
    KvtxPrint(fmt::format("|| Session score: {} || Highest score: {}", sessionScore, maxGameScore));
    // The share of the greatest score in percent: 600 of 800 points give 75. The cap is needed
    // because crossings beyond the goals, and those after a wait, earn points that the greatest
    // score leaves out.
    levelScore = gameScore = std::min(Ratio(static_cast<float>(100 * sessionScore), maxGameScore), 100.0f);
    QueueEvent(GAMESCORE_EEG, gameScore);
    QueueDecisionTerms();
    QueueTrafficTotals();

    const float decision = tally.Decision(GetWeightageData(0));
    // Weighted terms can make the decision negative, so the score is held at 0 or above. The log
    // below prints the fraction itself, without this limit.
    c_decisionScore = std::max(Truncate(decision * 100), 0);
    c_multitaskScore = Truncate(tally.Multitasking(GetWeightageData(1)) * 100);
    behaviourScore = static_cast<float>((c_multitaskScore + c_decisionScore) / 2);
    statistic1 = tally.UsefulShare() * 100;
    statistic2 = tally.AverageWait();

    const CrosvelTable row(completionDate, gameID, level, 0, tally.cars.crossed, tally.pedestrians.crossed,
                           tally.waitingPenalty, tally.LivesDeducted, statistic1, statistic2, tally.cars.lightSwitches,
                           tally.pedestrians.lightSwitches, tally.cars.waitTime, tally.pedestrians.waitTime,
                           roadManager->LightCount(), SecondsPlayed());
    // These three skills are still reported, with 0.
    for (TrackEventType untrained : {ATTENTION_EEG, SPATIAL_EEG, MEMORY_EEG}) QueueEvent(untrained, 0);
    QueueEvent(DECISION_EEG, c_decisionScore);
    QueueEvent(MULTITASK_EEG, 0);
    UploadResult(row.returnJSON());
    KvtxPrint(
        fmt::format("UPLOAD // GameScore: {} || Avg DecisionScore: {} || Avg DifficultyScore: 0", gameScore, decision));
    QueueEvent(NUMCORRECT, tally.pedestrians.Passed() + tally.cars.Passed());
}

// Logs the terms under the letters A to H. Those that go through `report` are also queued as
// events; A, D and E are just logged.
void Game_VRKN::QueueDecisionTerms() {
    // One value serves both log and event, so the two cannot differ. Its type is left open, since
    // counts and ratios pass through here.
    const auto report = [&](const char* term, TrackEventType type, auto value) {
        KvtxPrint(fmt::format("|| {}: {}", term, value));
        QueueEvent(type, value);
    };
    KvtxPrint(fmt::format("|| A: {}", tally.UselessShare()));
    report("B1", TRAFFICLIGHTSWITCHES, tally.cars.lightSwitches);
    report("B2", CARSPASSED, tally.cars.Passed());
    report("B", SUBCALCULATE_P1, tally.SwitchesPerCar());
    report("C1", PEDESTRIANLIGHTSWITCHES, tally.pedestrians.lightSwitches);
    report("C2", PEDESTRIANPASSED, tally.pedestrians.Passed());
    report("C", SUBCALCULATE_P2, tally.SurplusPedestrianSwitches());
    KvtxPrint(fmt::format("|| D: {} || total car required: {}", tally.GoalShare(tally.cars), tally.cars.goal));
    KvtxPrint(fmt::format("|| E: {} || total pedestrian required: {}", tally.GoalShare(tally.pedestrians),
                          tally.pedestrians.goal));
    KvtxPrint("|| F: 0");
    KvtxPrint("|| G: 0");
    // The format writes a truth value as 1 or 0.
    KvtxPrint(fmt::format("|| H: {:d}", tally.LostAllLives()));
    QueueEvent(NUMLIVESLOST, tally.LivesDeducted);
}

// Sends the raw counts. Crossed also includes those who came after the goal was met.
void Game_VRKN::QueueTrafficTotals() {
    QueueEvent(TOTAL_WAIT_TIME_PEDESTRIANS, tally.pedestrians.waitTime);
    QueueEvent(TOTAL_WAIT_TIME_CARS, tally.cars.waitTime);
    QueueEvent(NUM_OF_PEDESTRIANS_GENERATED, tally.pedestrians.spawned);
    QueueEvent(NUM_OF_CARS_GENERATED, tally.cars.spawned);
    QueueEvent(NUM_OF_PEDESTRIANS_CROSSED, tally.pedestrians.crossed);
    QueueEvent(NUM_OF_CARS_CROSSED, tally.cars.crossed);
}

// The penalty line gives how often waiting was punished, not how many points it cost.
std::vector<Game::StatLine> Game_VRKN::StatLines() const {
    return {{"GameStat_VehCrossing", std::to_string(tally.cars.crossed)},
            {"GameStat_PedCrossing", std::to_string(tally.pedestrians.crossed)},
            {"GameStat_Penalty", std::to_string(tally.waitingPenalty)},
            {"GameStat_Lives", std::to_string(tally.LivesDeducted)}};
}
