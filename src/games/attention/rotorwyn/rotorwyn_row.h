#pragma once

#include <cmath>

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each level.
struct RotorwynRow {
    enum Column {
        PASSENGERS = 1,
        KITS,
        TILES,
        /// Counted from 1.
        HELICOPTER,
        BUILDING_HEIGHT,
        SKY = 7,
        /// 0 is flat ground, and 1 and 2 are the sets of buildings.
        GROUND,
        /// 0 is a rescue, and 1 a delivery.
        MISSION,
        THRESHOLD,
        POINTS,
        PASS_PERCENT,
    };

    static constexpr int MOST_PASSENGERS = 9;
    static constexpr int MOST_KITS = 9;

    static void Check(TableRow& row) {
        row.Clamp(PASSENGERS, 1, MOST_PASSENGERS);
        row.Clamp(KITS, row[PASSENGERS], MOST_KITS);
        row.Clamp(TILES, std::ceil(10 + 1.6f * row[PASSENGERS]), 60);
        row.Clamp(HELICOPTER, 1, 3);
        row.Clamp(BUILDING_HEIGHT, 1, 3);
        row.Clamp(SKY, 0, 2);
        row.Clamp(GROUND, 0, 2);
        row.Clamp(MISSION, 0, 1);
        row.Clamp(THRESHOLD, 0, 100);
        row.Clamp(POINTS, 1, 1000);
    }
};
