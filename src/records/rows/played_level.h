#pragma once

#include "engine/database/table.h"

/// The few columns of a `Gamescore` that tell what was played on which UTC day. Thousands are read within a frame.
struct PlayedLevel {
    int gameId = 0;
    int level = 0;
    int year = 0;
    int month = 0;
    int day = 0;

    auto Fields() { return std::tie(gameId, level, year, month, day); }
    auto Fields() const { return std::tie(gameId, level, year, month, day); }
    static const Table& Layout() {
        static const Table layout = Table::Of<PlayedLevel>("Gamescore", "gameId, level, year, month, day");
        return layout;
    }
};
