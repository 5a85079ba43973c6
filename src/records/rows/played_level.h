#pragma once

#include "engine/database/table.h"

/// The few columns of a `Gamescore` that tell what was played when. Thousands are read within a frame.
struct PlayedLevel {
    int gameId = 0;
    int level = 0;
    std::string completionDate;

    auto Fields() { return std::tie(gameId, level, completionDate); }
    auto Fields() const { return std::tie(gameId, level, completionDate); }
    static const Table& Layout() {
        static const Table layout = Table::Of<PlayedLevel>("Gamescore", "gameId, level, completionDate");
        return layout;
    }
};
