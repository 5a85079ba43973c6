#pragma once

#include "engine/database/table.h"

/// The component scores of one week, known by the week's first day.
struct WeeklyGameScore {
    int start_day = 0;
    int start_month = 0;
    int start_year = 0;
    int behaviourAttentionScore = 0;
    int behaviourMemoryScore = 0;
    int behaviourSpatialScore = 0;
    int behaviourDecisionScore = 0;
    int behaviourMultiTaskScore = 0;
    int difficultyScore = 0;

    TABLE_ROW(WeeklyGameScore, start_day, start_month, start_year, behaviourAttentionScore, behaviourMemoryScore,
              behaviourSpatialScore, behaviourDecisionScore, behaviourMultiTaskScore, difficultyScore)

    std::string ToString() const;
};
