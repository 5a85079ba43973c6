#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each round of each level.
struct VaultrekRow {
    enum Column {
        TARGET_SECONDS = 1,
        POINTS,
        ROOMS,
        /// The level's first row decides it.
        PASS_POINTS,
    };

    static void Check(TableRow& row) {
        row.Clamp(TARGET_SECONDS, 1, 120);
        row.Clamp(POINTS, 1, 1000);
        row.Clamp(ROOMS, 3, 15);
    }
};
