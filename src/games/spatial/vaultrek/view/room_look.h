#pragma once

#include <array>

#include "engine/math/color.h"
#include "games/spatial/vaultrek/maze/maze.h"

/// What tells a room from the next, on the map and within the maze.
struct RoomLook {
    Color floor;
    /// Stands in its corners.
    const char* ornament;
    /// Sits on two of the ornaments, and hops.
    const char* guest;
    float hopHeight;
    float hopSeconds;
};

inline constexpr std::array<RoomLook, Maze::ROOM_LOOKS> ROOM_LOOKS = {{
    {Color::Hex(0xF9B4C8), "./art/rooms/fountain.svg", "./art/guests/duckling.svg", 0.012f, 2.4f},
    {Color::Hex(0xA5D8F5), "./art/rooms/flower_bed.svg", "./art/guests/butterfly.svg", 0.05f, 1.6f},
    {Color::Hex(0xFFC793), "./art/rooms/statue.svg", "./art/guests/robin.svg", 0.03f, 0.9f},
    {Color::Hex(0xCBBBF8), "./art/rooms/orange_tree.svg", "./art/guests/blue_bird.svg", 0.03f, 1.1f},
    {Color::Hex(0xF3E58F), "./art/rooms/bench.svg", "./art/guests/cat.svg", 0.006f, 2.8f},
    {Color::Hex(0x9BE2D5), "./art/rooms/toadstool.svg", "./art/guests/snail.svg", 0.006f, 3.2f},
}};
