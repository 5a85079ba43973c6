#pragma once

#include "engine/math/color.h"
#include "engine/math/rect.h"

class ImageFile;

/// The side of a line through `point` to which `inward` points. Without a direction it is the whole plane.
struct HalfPlane {
    Vec2 point;
    Vec2 inward;
};

/// The part of a shape that is drawn: what lies in both half planes, or in either.
struct Cut {
    HalfPlane first;
    HalfPlane second;
    bool either = false;
    /// Edges that meet those of another cut must not be smoothed, or a seam shows.
    bool smooth = true;

    bool KeepsAll() const { return first.inward == Vec2() && second.inward == Vec2(); }
};

/// A box with rounded corners, solid or showing an image. See `Picture`.
struct Shape {
    Rect box;
    Color color;
    float radius = 0;
    float stroke = 0;
    Cut cut;
    const ImageFile* image = nullptr;
    Vec2 imageOffset;
};

/// A corner of a triangle.
struct ColoredPoint {
    Vec2 point;
    Color color;
};
