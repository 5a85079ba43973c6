#pragma once

#include "gameframework/tables/table_row.h"
#include "games/attention/dialvex/lock/lock_number.h"

/// The columns of "levels.csv", which has a row for each round of each level.
struct DialvexRow {
    enum Column { LENGTH = 1, STEP };

    static void Check(TableRow& row) {
        row.Clamp(LENGTH, 1, LockNumber::uS_MAX_INPUT);
        row.Clamp(STEP, 1, 10);
    }
};
