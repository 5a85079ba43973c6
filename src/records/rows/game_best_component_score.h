#pragma once

#include "engine/database/table.h"

/// The best score of one trained component in one game and level.
struct GameBestComponentScore {
    int gameId = 0;
    int level = 0;
    /// The name of a `TarvelComponent`.
    std::string componentName;
    int behaviourScore = 0;
    // Of the play that set the best.
    int gameScore = 0;
    int EEGScore = 0;
    /// Whether a lower value is the better one.
    bool b_descending = false;

    TABLE_ROW(GameBestComponentScore, gameId, level, componentName, behaviourScore, gameScore, EEGScore, b_descending)

    std::string ToString() const;
};
