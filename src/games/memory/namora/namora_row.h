#pragma once

#include "gameframework/tables/table_row.h"
#include "games/memory/namora/rules/party.h"

/// The columns of "levels.csv", which has two rows for each round of each level. The first of them is read.
struct NamoraRow {
    enum Column {
        PEOPLE = 1,
        EXTRA_ITEMS,
        LINE_SECONDS,
        // The level's first row decides these.
        POINTS,
        PASS_PERCENT = 6,
    };

    static void Check(TableRow& row) {
        row.Clamp(PEOPLE, 1, Party::MOST_PEOPLE);
        row.Clamp(EXTRA_ITEMS, 0, 3);
        row.Clamp(LINE_SECONDS, 0.5f, 4);
        row.Clamp(POINTS, 1, 1000);
    }
};
