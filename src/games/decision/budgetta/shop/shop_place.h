#pragma once

#include <string>

#include "engine/math/color.h"

/// What kind of shop the goods of some levels are sold in, and how it looks.
struct ShopPlace {
    /// The last level there.
    int lastLevel;
    Color wall;
    /// Of the awning and the counter.
    Color cloth;
    Color floor;
    /// Over the street.
    Color sky;
    /// Pictures of what stands at the left and at the right wall.
    std::string left, right;

    static const ShopPlace& OfLevel(int level);
};
