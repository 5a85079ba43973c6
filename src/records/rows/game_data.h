#pragma once

#include "engine/database/table.h"

/// The running count of the plays of one game and level.
struct GameData {
    /// The `index` that the next play gets.
    int lastindex = 0;
    int gameId = 0;
    int level = 0;

    TABLE_ROW(GameData, lastindex, gameId, level)

    std::string ToString() const;
};
