#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each level.
struct WheelixRow {
    enum Column {
        DISTANCE = 1,
        TERRAIN,
        SKY,
        /// 1 or 0.
        FLYERS,
        /// Counted from 1.
        BICYCLE,
        TOP_DRIVE,
        JUMP_FORCE,
        MOST_FLYERS,
        LEAST_FLYER_SECONDS,
        MOST_FLYER_SECONDS,
        COIN_POINTS,
        BUTTERFLY_POINTS,
        BEE_PENALTY,
        THRESHOLD,
    };

    static void Check(TableRow& row) {
        row.Clamp(DISTANCE, 10, 2000);
        row.Clamp(TERRAIN, 0, 7);
        row.Clamp(SKY, 0, 3);
        row.Clamp(BICYCLE, 1, 3);
        // With less, neither a hill nor a gap could be passed.
        row.Clamp(TOP_DRIVE, 15, 20);
        row.Clamp(JUMP_FORCE, 12, 14);
        row.Clamp(THRESHOLD, 0, 100);
    }
};
