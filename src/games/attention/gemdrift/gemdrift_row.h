#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each level. Gaps are in seconds.
struct GemdriftRow {
    enum Column {
        LANES = 1,
        GEMS,
        MOST_ASTEROIDS,
        LAST_ROW_GAP,
        FIRST_ROW_GAP,
        LEAST_TURN_GAP,
        MOST_TURN_GAP,
        POINTS,
        PENALTY,
        PASS_PERCENT,
    };

    static void Check(TableRow& row) {
        row.Clamp(LANES, 4, 8);
        row.Clamp(GEMS, 1, 99);
        row.Clamp(MOST_ASTEROIDS, 1, row[LANES] - 2);
        row.Clamp(LAST_ROW_GAP, 0.5f, 10);
        row.Clamp(FIRST_ROW_GAP, row[LAST_ROW_GAP], 10);
        // No row comes during a turn, and the longest takes a second.
        row.Clamp(LEAST_TURN_GAP, 2, 60);
        row.Clamp(MOST_TURN_GAP, row[LEAST_TURN_GAP], 60);
        row.Clamp(POINTS, 1, 1000);
    }
};
