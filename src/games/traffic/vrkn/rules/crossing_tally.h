#pragma once

#include "games/traffic/vrkn/rules/switch_judge.h"

class TableRow;

/// What is counted in a level, and the scores that follow from it.
struct CrossingTally {
    /// For the cars, or for the pedestrians.
    struct Kind {
        int goal = 0;
        int spawned = 0;
        /// A car counts at every junction.
        int crossed = 0;
        int lightSwitches = 0;
        float waitTime = 0;

        /// The crossings that count towards the goal, and those that are still missing.
        int Passed() const { return crossed < goal ? crossed : goal; }
        int ToCross() const { return goal - Passed(); }
        float AverageWait() const;
    };

    Kind cars;
    Kind pedestrians;
    SwitchJudge switches;
    int waitingPenalty = 0;
    int LivesAtStart = 0;
    int LivesDeducted = 0;

    // From 0 to 1. Without a tap, both are 0.
    float UselessShare() const;
    float UsefulShare() const;
    /// Whole switches for each car that passed, where there were more switches than cars.
    int SwitchesPerCar() const;
    /// The switches beyond two for each person, as a share of those two.
    float SurplusPedestrianSwitches() const;
    static float GoalShare(const Kind& kind);
    bool LostAllLives() const { return LivesAtStart > 0 && LivesDeducted == LivesAtStart; }
    float AverageWait() const;

    // Both reach 1 at best.
    float Decision(const TableRow& weights) const;
    float Multitasking(const TableRow& weights) const;
};
