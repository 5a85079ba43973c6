#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each level.
struct PlatoraRow {
    enum Column {
        KINDS = 1,
        PLATES,
        HIDDEN,
        POINTS,
        PENALTY,
        PASS_PERCENT,
        /// With 0 the whole level runs at the top speed. The other two hold from so many answers on.
        FIRST_SPEED,
        SECOND_SPEED,
        SECOND_FROM,
        THIRD_SPEED,
        THIRD_FROM,
    };

    static constexpr int MOST_KINDS = 6;
    static constexpr float TOP_SPEED = 1.1f;

    /// With a fifth hidden plate, or a faster belt, plates would be hidden before they are seen.
    static void Check(TableRow& row) {
        row.Clamp(KINDS, 1, MOST_KINDS);
        row.Clamp(HIDDEN, 1, 4);
        row.Clamp(PLATES, row[HIDDEN], 100);
        row.Clamp(POINTS, 1, 1000);
        if (row[FIRST_SPEED] == 0) return;
        for (Column speed : {FIRST_SPEED, SECOND_SPEED, THIRD_SPEED}) row.Clamp(speed, 0.2f, TOP_SPEED);
    }
};
