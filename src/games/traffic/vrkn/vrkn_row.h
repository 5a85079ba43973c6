/*
 * Names the columns of a level row by their index and forces the values into ranges that the game
 * can play. Check works from the top down, since later bounds are computed from values that were
 * clamped before.
 */
#pragma once

#include <algorithm>

#include "gameframework/tables/table_row.h"
#include "games/traffic/vrkn/town/town_measures.h"

/// The columns of "levels.csv", which has a row for each level. Speeds are in km/h, times in seconds.
struct VrknRow {
    // Each MAX that has a MIN must directly follow it, because Check reaches speeds and phases as
    // the column plus one.
    enum Column {
        ROAD_TYPE = 1,
        MIN_CAR_INTERVAL,
        MAX_CAR_INTERVAL,
        MIN_PED_INTERVAL,
        MAX_PED_INTERVAL,
        POINTS,
        LIVES,
        MIN_AI_CAR_SPEED,
        MAX_AI_CAR_SPEED,
        MIN_PED_SPEED,
        MAX_PED_SPEED,
        CAR_PATIENCE,
        PED_PATIENCE,
        MIN_CAR_SPEED,
        MAX_CAR_SPEED,
        POINTS_AFTER_WAIT,
        CAR_GOAL,
        PED_GOAL,
        PHASE1_MIN,
        PHASE1_MAX,
        PHASE2_MIN,
        PHASE2_MAX,
        PHASE3_MIN,
        PHASE3_MAX,
        PASS_PERCENT,
        DEDUCTION,
        DEDUCTION_GROWTH,
    };
    static constexpr int MOST_LIVES = 5;

    static void Check(TableRow& row) {
        row.Clamp(ROAD_TYPE, 0, 9);
        row.Clamp(POINTS, 1, 1000);
        row.Clamp(LIVES, 1, MOST_LIVES);
        row.Clamp(CAR_GOAL, 1, 999);
        row.Clamp(PED_GOAL, 0, 999);
        for (Column patience : {CAR_PATIENCE, PED_PATIENCE}) row.Clamp(patience, 4, 60);
        for (Column speed : {MIN_AI_CAR_SPEED, MIN_CAR_SPEED, MIN_PED_SPEED}) {
            row.Clamp(speed, 20, 60);
            // The lower value is already in range and becomes the floor of the upper one: 40 and
            // 30 turn into 40 and 40.
            row.Clamp(speed + 1, row[speed], 60);
        }
        for (Column phase : {PHASE1_MIN, PHASE2_MIN, PHASE3_MIN}) {
            row.Clamp(phase, 0.5f, 2);
            row.Clamp(phase + 1, row[phase], 2);
        }
        // A car must have left its start before the next one is put there.
        const float slowest = std::min(row[MIN_AI_CAR_SPEED], row[MIN_CAR_SPEED]) / TownMeasures::KMH_PER_UNIT;
        // At most 1, and at least 0.5 after the clamping above, so the division below is sound.
        const float hurry = std::min({row[PHASE1_MIN], row[PHASE2_MIN], row[PHASE3_MIN], 1.0f});
        // At 20 km/h a car covers 1 unit a second; with a hurry of 0.5, the shortest interval is
        // (1.35 + 0.5) / 1 / 0.5 = 3.7 seconds. The longest vehicle sets the length.
        row.Clamp(MIN_CAR_INTERVAL, (TownMeasures::LORRY.x + TownMeasures::BUMPER) / slowest / hurry, 60);
        row.Clamp(MAX_CAR_INTERVAL, row[MIN_CAR_INTERVAL], 60);
        row.Clamp(MIN_PED_INTERVAL, 1, 60);
        row.Clamp(MAX_PED_INTERVAL, row[MIN_PED_INTERVAL], 60);
    }
};
