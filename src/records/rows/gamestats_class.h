#pragma once

#include "engine/database/table.h"

/// One game's progress.
struct GamestatsClass {
    int gameId = 0;
    int level = 0;
    int levelCompleted = 0;
    std::string type;
    // The bests of levels 1 to 10, stored as `score_level_1` to `score_level_10` and so on.
    std::array<float, 10> score_level{};
    std::array<float, 10> gamescore_level{};
    std::array<float, 10> EEGscore_level{};
    std::array<float, 10> behaviourscore_level{};
    std::array<float, 10> difficultyscore_level{};
    float timeSpent = 0;
    /// Whether the game's guide has been shown.
    bool guide = false;

    TABLE_ROW(GamestatsClass, gameId, level, levelCompleted, type, score_level, gamescore_level, EEGscore_level,
              behaviourscore_level, difficultyscore_level, timeSpent, guide)
};
