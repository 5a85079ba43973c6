#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each round of each level.
struct PondivarRow {
    enum Column {
        DUCKS = 1,
        KINDS,
        FLYING_SECONDS,
        WATCHED_KINDS,
        // The level's first row decides these.
        POINTS,
        PENALTY,
        PASS_PERCENT,
    };

    static void Check(TableRow& row) {
        row.Clamp(KINDS, 1, 3);
        row.Clamp(WATCHED_KINDS, 1, row[KINDS]);
        row.Clamp(DUCKS, 2 * row[KINDS] - 1, 12);
        row.Clamp(FLYING_SECONDS, 1, 3);
        row.Clamp(POINTS, 1, 1000);
    }
};
