#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each level.
struct TwinvoRow {
    enum Column { DIFFICULTY = 2, TASK_SECONDS, POINTS, PENALTY, PASS_PERCENT };

    static void Check(TableRow& row) {
        row.Clamp(DIFFICULTY, 1, 30);
        // The last of eight bubbles may take 16 s to come.
        row.Clamp(TASK_SECONDS, 20, 80);
        row.Clamp(POINTS, 1, 1000);
    }
};
