#pragma once

#include <optional>
#include <string>

#include "records/rows/game_best_statistic.h"

/// One of the two named statistics of a game.
struct GameStatistic {
    int gameID = 0;
    /// 0 or 1.
    int slot = 0;

    /// In the user's language.
    std::string Caption() const;
    /// A whole number with its unit, or a dash for a value below 0.
    std::string Written(float value) const;
    bool HasRecord() const;
    std::optional<GameBestStatistic> RecordAt(int level) const;
};
