#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv". A level has ten rows, and each tune that is repeated leads to the next.
struct EcholetRow {
    enum Column {
        TONES_LESS_ONE = 1,
        // The level's first row decides these.
        POINTS,
        PASS_POINTS,
    };

    static constexpr int LONGEST_TUNE = 16;

    static void Check(TableRow& row) {
        row.Clamp(TONES_LESS_ONE, 0, LONGEST_TUNE - 1);
        row.Clamp(POINTS, 1, 1000);
        row.Clamp(PASS_POINTS, 0, 10 * row[POINTS]);
    }
};
