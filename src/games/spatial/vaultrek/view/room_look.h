#pragma once

#include <array>

#include "engine/math/color.h"
#include "games/spatial/vaultrek/maze/maze.h"

/// What tells a room from the next, on the map and within the maze.
struct RoomLook {
    Color floor;
    /// Stands in its corners.
    const char* ornament;
};

inline constexpr std::array<RoomLook, Maze::ROOM_LOOKS> ROOM_LOOKS = {{
    {Color::Hex(0xF9B4C8), "./art/rooms/fountain.svg"},
    {Color::Hex(0xA5D8F5), "./art/rooms/flower_bed.svg"},
    {Color::Hex(0xFFC793), "./art/rooms/statue.svg"},
    {Color::Hex(0xCBBBF8), "./art/rooms/orange_tree.svg"},
    {Color::Hex(0xF3E58F), "./art/rooms/bench.svg"},
    {Color::Hex(0x9BE2D5), "./art/rooms/toadstool.svg"},
}};
