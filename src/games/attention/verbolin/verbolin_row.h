#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv", which has a row for each round of each level.
struct VerbolinRow {
    enum Column {
        CHOICES = 1,
        SHORTEST,
        LONGEST,
        // The level's first row decides these six.
        POINTS,
        PENALTY,
        PASS_PERCENT,
        SECONDS,
        BONUS_SECONDS,
        BONUS,
        FLIPPED,
        FLIPPED_AID,
        FLIPPED_TINT,
        BROKEN,
        /// In the level's first row it is also what a time-out costs.
        BROKEN_AID,
        BROKEN_TINT,
        BOTH,
        BOTH_TINT,
        BOTH_AID,
        MADE_UP = 20,
    };

    static constexpr int MOST_CHOICES = 6;

    static void Check(TableRow& row) {
        row.Clamp(CHOICES, 2, MOST_CHOICES);
        row.Clamp(SHORTEST, row.Whole(MADE_UP) ? 5 : 3, 14);
        row.Clamp(LONGEST, row[SHORTEST], 14);
        row.Clamp(POINTS, 1, 1000);
        // Without a timer the bonus can't be earned.
        row.Clamp(BONUS, 0, row[SECONDS] > 0 ? 1000 : 0);
    }
};
