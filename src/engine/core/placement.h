#pragma once

#include <optional>

#include "engine/math/vec.h"

/// Where in its parent a rectangle is fastened, in shares of the parent's size from its lower left corner. Along an
/// axis on which `min` and `max` differ, it stretches with the parent.
struct Anchors {
    Vec2 min{0.5f, 0.5f};
    Vec2 max{0.5f, 0.5f};

    static constexpr Anchors At(float x, float y) { return {{x, y}, {x, y}}; }
    bool operator==(const Anchors&) const = default;

    static const Anchors TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight;
    /// Stretched along one edge, through the middle, or both ways.
    static const Anchors TopEdge, BottomEdge, LeftEdge, RightEdge, Across, Upright, Fill;
};

inline constexpr Anchors Anchors::TopLeft = At(0, 1);
inline constexpr Anchors Anchors::Top = At(0.5f, 1);
inline constexpr Anchors Anchors::TopRight = At(1, 1);
inline constexpr Anchors Anchors::Left = At(0, 0.5f);
inline constexpr Anchors Anchors::Centre = At(0.5f, 0.5f);
inline constexpr Anchors Anchors::Right = At(1, 0.5f);
inline constexpr Anchors Anchors::BottomLeft = At(0, 0);
inline constexpr Anchors Anchors::Bottom = At(0.5f, 0);
inline constexpr Anchors Anchors::BottomRight = At(1, 0);
inline constexpr Anchors Anchors::TopEdge{{0, 1}, {1, 1}};
inline constexpr Anchors Anchors::BottomEdge{{0, 0}, {1, 0}};
inline constexpr Anchors Anchors::LeftEdge{{0, 0}, {0, 1}};
inline constexpr Anchors Anchors::RightEdge{{1, 0}, {1, 1}};
inline constexpr Anchors Anchors::Across{{0, 0.5f}, {1, 0.5f}};
inline constexpr Anchors Anchors::Upright{{0.5f, 0}, {0.5f, 1}};
inline constexpr Anchors Anchors::Fill{{0, 0}, {1, 1}};

/// Room left free on the four sides of something.
struct Margins {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    static constexpr Margins All(float margin) { return {margin, margin, margin, margin}; }
};

/// Where a new object stands, as a scene writes it: `{.at = {64, -64}, .size = {400, 96}, .anchors =
/// Anchors::TopLeft}`.
struct Placement {
    Vec2 at;
    Vec2 size;
    Anchors anchors;
    /// Unless set, the pivot lies where the anchors do: what is anchored top left is placed by its top left corner.
    std::optional<Vec2> pivot;
    float scale = 1;
    float rotation = 0;
    bool active = true;
};

/// Covers the parent, but for the margins.
inline Placement Filling(Margins margins = {}) {
    return {.at = {(margins.left - margins.right) / 2, (margins.bottom - margins.top) / 2},
            .size = {-margins.left - margins.right, -margins.top - margins.bottom},
            .anchors = Anchors::Fill};
}
