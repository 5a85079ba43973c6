#pragma once

#include "engine/database/table.h"

/// The best value of one named statistic of one game and level.
struct GameBestStatistic {
    int gameId = 0;
    int level = 0;
    /// The name of a `StatisticName`.
    std::string statisticName;
    int statisticData = 0;
    /// Whether a lower value is the better one.
    bool b_descending = false;

    TABLE_ROW(GameBestStatistic, gameId, level, statisticName, statisticData, b_descending)

    std::string ToString() const;
};
