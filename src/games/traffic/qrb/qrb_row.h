#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each round of each level.
struct QrbRow {
    enum Column {
        GOAL = 1,
        BUS_CHANCE,
        VEHICLE_SECONDS,
        PASSENGER_SECONDS,
        NUMBERS,
        SHOWN_SECONDS,
        /// With 1, a bus has room for only one or two.
        FULL_BUSES,
        // The level's first row decides these.
        POINTS,
        EMPTY_STOP_PENALTY,
        LEAVER_PENALTY,
        PASS_POINTS,
    };

    static void Check(TableRow& row) {
        row.Clamp(GOAL, 1, 50);
        row.Clamp(BUS_CHANCE, 0.1f, 1);
        // Closer vehicles would touch.
        row.Clamp(VEHICLE_SECONDS, 2, 10);
        row.Clamp(NUMBERS, 2, 5);
    }
};
