#pragma once

#include <algorithm>

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each of a level's first ten stages.
struct CabrivoRow {
    enum Column {
        WORLD_SIZE = 1,
        REMOVED_ROADS,
        ONE_WAY_ROADS,
        PASSENGERS,
        EXTRA_FUEL,
        FUEL_JAM_SLOTS,
        POINTS,
        /// The level's first row decides it.
        PASS_POINTS,
    };

    static void Check(TableRow& row) {
        row.Clamp(WORLD_SIZE, 3, 6);
        const auto side = static_cast<float>(row.Whole(WORLD_SIZE));
        row.Clamp(REMOVED_ROADS, 0, (side - 1) * (side - 1) / 2);
        row.Clamp(ONE_WAY_ROADS, 0, 2 * side);
        // The search for the route tries every order of them.
        row.Clamp(PASSENGERS, 1, 5);
        row.Clamp(EXTRA_FUEL, 0, 50);
        row.Clamp(FUEL_JAM_SLOTS, 0, side * side - 2 - row[PASSENGERS]);
        row.Clamp(POINTS, 1, 1000);
    }
};
