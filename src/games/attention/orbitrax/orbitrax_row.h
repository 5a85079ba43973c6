#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each round of each level. The level's first row decides the points,
/// the distance and the shield.
struct OrbitraxRow {
    enum Column { POINTS_A_SECOND = 1, DISTANCE, ROUND_DISTANCE, TURRETS, ACCELERATION, SHIELD };

    static void Check(TableRow& row) {
        row.Clamp(DISTANCE, 1000, 100000);
        row.Clamp(TURRETS, 0, 16);
        // With less, the ship trembles under a resting finger.
        row.Clamp(ACCELERATION, 2, 30);
        row.Clamp(SHIELD, 1, 5);
    }
};
