#pragma once

#include <vector>

#include "games/memory/tilvane/board/game_piece.h"

/// Builds random layered boards, and deals their symbols so that each can be cleared.
struct TileDealer {
    int numPairs = 0;
    int numSymbols = 0;
    // The most columns, rows and layers.
    int boardX = 0;
    int boardY = 0;
    int boardZ = 0;

    /// Two tiles for each pair, the lower layers first. Pairs that won't fit the shape are laid out in one layer.
    std::vector<GamePiece> Deal() const;
};
