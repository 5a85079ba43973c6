#pragma once

#include "gameframework/tables/table_row.h"
#include "games/decision/cardovel/rules/pyramid_board.h"

/// The columns of "levels.csv", which has a row for each level. The difficulty is measured against the first three.
struct CardovelRow {
    enum Column { OPEN_SLOTS = 1, STORAGE_SLOTS, POINTS, PENALTY, PASS_PERCENT };

    static void Check(TableRow& row) {
        row.Clamp(OPEN_SLOTS, 1, PyramidBoard::MOST_OPEN);
        row.Clamp(STORAGE_SLOTS, 0, PyramidBoard::STASH_COUNT);
        row.Clamp(POINTS, 1, 1000);
    }
};
