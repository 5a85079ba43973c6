#pragma once

#include <span>

#include "engine/math/color.h"
#include "engine/math/rect.h"

class Painter;

/// Paints flat things as an eye sees them that looks level across a ground plan. A point is a column, a row and a
/// height above the eye. Nothing is sorted: what is painted later covers the rest.
class PerspectivePainter {
public:
    static constexpr float FIELD_OF_VIEW = 60;
    /// What is far away fades towards it.
    static constexpr Color HAZE = Color::Hex(0xE4F3FB);

    /// A heading of 0 looks towards the later rows, one of 90 towards the later columns.
    PerspectivePainter(Painter& target, const Rect& bounds, Vec2 eyePlace, float heading);

    static Vec2 Ahead(float heading);
    /// Whether anything within one unit of that place can be in sight.
    bool MaySee(Vec2 place) const;
    /// The direction of sight, from −1 at one side of the picture to 1 at the other.
    Vec2 RayAt(float side) const;

    /// A convex polygon.
    void Fill(std::span<const Vec3> corners, Color color) const;
    /// A picture that faces the eye, by its middle and its height.
    void Stand(const char* image, Vec3 middle, float height, float alpha = 1) const;

private:
    /// To the right, up and ahead.
    Vec3 FromEye(Vec3 point) const;
    Vec2 Projected(Vec3 fromEye) const { return centre + Vec2(fromEye) * (focalLength / fromEye.z); }

    Painter& painter;
    Vec2 centre;
    float focalLength;
    /// How far to the side the edge of the sight is, one unit ahead.
    float spread;
    Vec2 eye;
    Vec2 ahead;
};
