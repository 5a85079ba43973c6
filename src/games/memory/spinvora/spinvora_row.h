#pragma once

#include "gameframework/tables/table_row.h"

/// The columns of "levels.csv". A level has ten rows, and each perfect round leads to the next.
struct SpinvoraRow {
    enum Column {
        // But for the show time, a level's first row decides.
        MOST_FRAMES = 1,
        REELS,
        SHOW_SECONDS,
        POINTS,
        PENALTY,
        START_TOKENS,
        /// Each is the first of four, for 3 to 6 frames.
        REWARDS,
        COSTS = REWARDS + 4,
        /// Once they are reached, every round raises the level: keep them above what a session can earn.
        LEVEL_UP_POINTS = COSTS + 4,
    };

    static void Check(TableRow& row) {
        row.Clamp(MOST_FRAMES, 3, 6);
        row.Clamp(SHOW_SECONDS, 0.5f, 20);
        row.Clamp(LEVEL_UP_POINTS, 1, 1e6f);
        // A spin for nothing would make a session that cannot end.
        for (int cost = COSTS; cost < LEVEL_UP_POINTS; ++cost) row.Clamp(cost, 1, 100);
        // A perfect round always gains tokens, so that it keeps the player in the game.
        for (int i = 0; i < COSTS - REWARDS; ++i) row.Clamp(REWARDS + i, row[COSTS + i] + 1, 200);
    }
};
