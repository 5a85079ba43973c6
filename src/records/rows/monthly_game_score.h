/*
 * A plain row with a month's scores, which start at zero.
 */
#pragma once

#include "engine/database/table.h"

/// The component scores of one month.
struct MonthlyGameScore {
    // Month and year together name the period, since a month's number comes back every year.
    int month = 0;
    int year = 0;
    int behaviourAttentionScore = 0;
    int behaviourMemoryScore = 0;
    int behaviourSpatialScore = 0;
    int behaviourDecisionScore = 0;
    int behaviourMultiTaskScore = 0;
    int difficultyScore = 0;

    TABLE_ROW(MonthlyGameScore, month, year, behaviourAttentionScore, behaviourMemoryScore, behaviourSpatialScore,
              behaviourDecisionScore, behaviourMultiTaskScore, difficultyScore)

    std::string ToString() const;
};
