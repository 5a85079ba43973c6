#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/math/vec.h"

/// One square stretch of the canyon. Places are in map units from its lower left corner; its cells lie one row higher
/// than that frame.
///
/// Its text has a line for each row from the top, with two digits a cell: 1 for a turret's place or 2 for a pickup's,
/// then the cell's look in hexadecimal. A last line gives the path's column in each row from the bottom.
struct CanyonLayout {
    static constexpr int TILE_SIZE = 16;
    static constexpr float SUBTILE_SIZE = 128;
    static constexpr float SIDE = TILE_SIZE * SUBTILE_SIZE;
    static constexpr int LOOKS = 16;
    /// The look 0 is nothing, and the others before this one are stars.
    static constexpr int FIRST_ROCK = 4;

    /// By row from the top, and column.
    std::array<std::array<int, TILE_SIZE>, TILE_SIZE> cells{};
    std::array<int, TILE_SIZE> path{};
    std::vector<Vec2> turretCells;
    std::vector<Vec2> pickupCells;

    /// None for a text that is too short or has other signs than digits.
    static std::optional<CanyonLayout> Parse(std::string_view text);
    /// The one that only begins the flight, and then those of that level: the higher it is, the narrower they are. Open
    /// space stands in for a broken one.
    static std::vector<CanyonLayout> OfLevel(int level);
    static Vec2 CentreOf(int row, int column);

    /// Rock with free space beside, above or below it.
    bool IsRockFace(int row, int column) const;
    bool RockTouches(Vec2 centre, float radius) const;
};
