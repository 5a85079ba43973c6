/*
 * A plain row with a day's scores, which start at zero; the date is held as three numbers.
 */
#pragma once

#include "engine/database/table.h"

/// The component scores of one day.
struct DailyGameScore {
    int day = 0;
    int month = 0;
    int year = 0;
    int behaviourAttentionScore = 0;
    int behaviourMemoryScore = 0;
    int behaviourSpatialScore = 0;
    int behaviourDecisionScore = 0;
    int behaviourMultiTaskScore = 0;
    int difficultyScore = 0;

    // A new column has to be listed here as well as declared above.
    TABLE_ROW(DailyGameScore, day, month, year, behaviourAttentionScore, behaviourMemoryScore, behaviourSpatialScore,
              behaviourDecisionScore, behaviourMultiTaskScore, difficultyScore)

    std::string ToString() const;
};
