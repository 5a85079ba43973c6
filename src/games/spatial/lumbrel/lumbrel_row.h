#pragma once

#include <algorithm>
#include <array>

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each round of each level.
struct LumbrelRow {
    enum Column {
        TINT = 1,
        LINES,
        SIDE,
        /// Of the first line; those of the three others follow.
        LINKS,
        SECONDS_PER_LINK = LINKS + 4,
        // The level's first row decides these.
        POINTS,
        PENALTY,
        PASS_PERCENT,
    };

    static void Check(TableRow& row) {
        // By side, from 3 on: what a random walk reaches within a few attempts.
        constexpr std::array MOST_DOTS = {7, 14, 23, 27};
        row.Clamp(TINT, 0, 1);
        row.Clamp(SIDE, 3, 6);
        int dotsLeft = MOST_DOTS[row.Whole(SIDE) - 3];
        row.Clamp(LINES, 1, static_cast<float>(std::min(4, dotsLeft / 2)));
        for (int line = 0; line < row.Whole(LINES); ++line) {
            const int laterLines = row.Whole(LINES) - line - 1;
            row.Clamp(LINKS + line, 1, static_cast<float>(dotsLeft - 2 * laterLines - 1));
            dotsLeft -= row.Whole(LINKS + line) + 1;
        }
        row.Clamp(POINTS, 1, 1000);
    }
};
