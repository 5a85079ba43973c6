#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each step of each level.
struct CalendroRow {
    enum Column {
        APPOINTMENTS = 1,
        /// From 1 on, appointments have priorities.
        PRIORITIES,
        /// Above 0.4, the priorities may come in any order.
        UNSORT,
        // The level's first row decides these.
        POINTS,
        PENALTY,
        PASS_POINTS,
    };

    static void Check(TableRow& row) {
        row.Clamp(APPOINTMENTS, 1, 16);
        row.Clamp(POINTS, 1, 1000);
    }
};
