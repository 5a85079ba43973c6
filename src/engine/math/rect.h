#pragma once

#include "engine/math/vec.h"

/// An upright rectangle, from its lower left to its upper right corner.
struct Rect {
    Vec2 min;
    Vec2 max;

    Vec2 Size() const { return max - min; }
    Vec2 Centre() const { return (min + max) / 2.0f; }
    /// The point at these shares of the width and the height.
    Vec2 At(Vec2 share) const { return min + Size() * share; }
    bool Contains(Vec2 point) const {
        return point.x >= min.x && point.x <= max.x && point.y >= min.y && point.y <= max.y;
    }
    bool Overlaps(const Rect& other) const {
        return min.x < other.max.x && other.min.x < max.x && min.y < other.max.y && other.min.y < max.y;
    }
    bool operator==(const Rect&) const = default;
};
