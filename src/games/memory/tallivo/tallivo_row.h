#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv". A level has ten rows, and each faultless round leads to the next.
struct TallivoRow {
    enum Column {
        PAIRS = 1,
        PICTURE_SETS,
        /// 1 where the pictures fade, else the numbers do.
        FIND_IMAGE,
        // The play's first row decides these.
        POINTS,
        PASS_POINTS,
    };

    static void Check(TableRow& row) {
        row.Clamp(PAIRS, 1, 10);
        // The extra options come from the set after the last one in play.
        row.Clamp(PICTURE_SETS, 0, 3);
        row.Clamp(POINTS, 1, 1000);
    }
};
