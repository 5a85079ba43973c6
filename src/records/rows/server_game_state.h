#pragma once

#include "engine/database/table.h"

/// A level or a best of one game as the server is known to hold it.
struct ServerGameState {
    int gameId = 0;
    /// The name of the field in the game's state.
    std::string field;
    int value = 0;

    TABLE_ROW(ServerGameState, gameId, field, value)
};
