#pragma once

#include <cmath>
#include <glm/common.hpp>

#include "engine/math/rect.h"

/// Where an object's own plane lies on the screen: its origin and its two axes, in pixels.
struct PixelSpace {
    Vec2 origin;
    Vec2 x{1, 0};
    Vec2 y{0, 1};

    Vec2 Along(Vec2 offset) const { return x * offset.x + y * offset.y; }
    Vec2 ToPixels(Vec2 point) const { return origin + Along(point); }
    Vec2 FromPixels(Vec2 pixel) const {
        Vec2 offset = pixel - origin;
        return Vec2(offset.x * y.y - offset.y * y.x, offset.y * x.x - offset.x * x.y) / Area();
    }
    /// The upright rectangle of pixels around a rectangle.
    Rect Around(const Rect& rect) const {
        Vec2 half = glm::abs(rect.Size()) / 2.0f;
        Vec2 reach = glm::abs(x) * half.x + glm::abs(y) * half.y;
        return {ToPixels(rect.Centre()) - reach, ToPixels(rect.Centre()) + reach};
    }

    /// Pixels a unit along each axis.
    Vec2 Scale() const { return {glm::length(x), glm::length(y)}; }
    /// The pixels of a unit square; below 0 where it is mirrored.
    float Area() const { return x.x * y.y - x.y * y.x; }
    /// Whether it is scaled to nothing or seen edge on.
    bool IsCollapsed() const { return !(std::abs(Area()) > 1e-8f); }
    /// Whether its axes run along those of the screen, be it mirrored or turned by right angles.
    bool IsUpright() const { return std::abs(x.x * x.y) + std::abs(y.x * y.y) < 1e-5f * std::abs(Area()); }
};
