#pragma once

#include "engine/math/vec.h"

/// One tile of a dealt board. Tiles name each other by their index in it.
struct GamePiece {
    static constexpr int NONE = -1;

    /// Two tiles match when these are equal.
    int symbol = NONE;
    /// The tiles that this one rests on.
    int covering1 = NONE;
    int covering2 = NONE;
    int layer = 0;
    /// From the middle of the board, in columns to the right and rows up.
    Vec2 place;
};
