/*
 * Turns the raw counts of a level into shares and averages, and weighs these into two scores.
 * Decision draws on the switches, the goals and the lives, while Multitasking asks which kinds of
 * road user came, which crossed and how long they waited. Nothing here changes the tally.
 */
#include "games/traffic/vrkn/rules/crossing_tally.h"

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"
#include "gameframework/tables/table_row.h"

float CrossingTally::Kind::AverageWait() const { return Ratio(waitTime, static_cast<float>(spawned)); }

float CrossingTally::UselessShare() const { return Ratio(switches.i_UselessClicks, switches.i_ClickedCounter); }

float CrossingTally::UsefulShare() const {
    return Ratio(switches.i_ClickedCounter - switches.i_UselessClicks, switches.i_ClickedCounter);
}

int CrossingTally::SwitchesPerCar() const {
    // Whole division: 7 switches for 3 cars give 2, and 3 for 3 give 0. In Decision 2 already
    // makes the term negative.
    return cars.Passed() >= 1 && cars.lightSwitches > cars.Passed() ? cars.lightSwitches / cars.Passed() : 0;
}

float CrossingTally::SurplusPedestrianSwitches() const {
    // After 3 people 6 switches are free, so 9 give 3 / 6 = 0.5.
    const int needed = 2 * pedestrians.Passed();
    return Ratio(std::max(pedestrians.lightSwitches - needed, 0), needed);
}

float CrossingTally::GoalShare(const Kind& kind) { return Ratio(kind.Passed(), kind.goal); }

float CrossingTally::AverageWait() const {
    // Both kinds weigh the same, however many came: 2 for the cars and 6 for the people give 4.
    return pedestrians.spawned >= 1 ? (pedestrians.AverageWait() + cars.AverageWait()) / 2 : cars.AverageWait();
}

// The fifth weight is for not overshooting the goals, which nobody can.
float CrossingTally::Decision(const TableRow& weights) const {
    return weights[1] * UsefulShare() + weights[2] * static_cast<float>(1 - SwitchesPerCar()) +
           weights[3] * (1 - SurplusPedestrianSwitches()) +
           weights[4] * Clamp01(GoalShare(cars) + GoalShare(pedestrians)) + weights[5] +
           (LostAllLives() ? 0 : weights[6]);
}

float CrossingTally::Multitasking(const TableRow& weights) const {
    const int kindsSpawned = (cars.spawned > 0) + (pedestrians.spawned > 0);
    // Without this, both calls of promptness would judge a kind that never came.
    if (kindsSpawned == 0) return 0;
    const int kindsCrossed = (cars.crossed > 0) + (pedestrians.crossed > 0);
    // It counts as far as the goal was reached, or looking on would earn it. A kind that never came is stood in for by
    // the other.
    const auto promptness = [&](const Kind& kind, const Kind& other) {
        const Kind& judged = kind.spawned > 0 ? kind : other;
        // Waits below 1 count as 1. With a weight of 0.9, an average wait of 2 gives 0.81 of the
        // goal share.
        return GoalShare(judged) * std::pow(weights[3], std::max(judged.AverageWait(), 1.0f));
    };
    return Ratio(kindsCrossed, kindsSpawned) * weights[1] +
           weights[2] * (promptness(pedestrians, cars) + promptness(cars, pedestrians));
}
