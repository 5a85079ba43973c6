#pragma once

#include <cmath>

#include "games/attention/orbitrax/canyon/canyon_layout.h"

/// The two stretches that can be in sight, one above the other. Places are from the top one's lower left corner.
struct Canyon {
    CanyonLayout top;
    CanyonLayout bottom;

    bool RockTouches(Vec2 centre, float radius) const {
        return top.RockTouches(centre, radius) || bottom.RockTouches(centre + Vec2(0, CanyonLayout::SIDE), radius);
    }

    /// Within each row the path runs from the column of the row below to the row's own.
    float PathX(float y) const {
        const float rows = y / CanyonLayout::SUBTILE_SIZE;
        const int row = static_cast<int>(std::floor(rows));
        const float column = std::lerp(PathColumn(row - 1), PathColumn(row), rows - std::floor(rows));
        return (column + 0.5f) * CanyonLayout::SUBTILE_SIZE;
    }

private:
    float PathColumn(int row) const {
        return static_cast<float>(row >= 0 ? top.path.at(row) : bottom.path.at(row + CanyonLayout::TILE_SIZE));
    }
};
