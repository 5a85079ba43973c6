#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each level.
struct ReelquinRow {
    enum Column { FEWEST_FRAMES = 1, MOST_FRAMES, REELS, SECONDS_PER_FRAME, POINTS, PENALTY, PASS_PERCENT };

    static void Check(TableRow& row) {
        row.Clamp(MOST_FRAMES, 3, 6);
        row.Clamp(FEWEST_FRAMES, 3, row[MOST_FRAMES]);
        row.Clamp(SECONDS_PER_FRAME, 0.2f, 5);
    }
};
