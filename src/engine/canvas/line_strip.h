#pragma once

#include <vector>

#include "engine/canvas/graphic.h"

/// A smooth line through points, with round joins and ends.
class LineStrip : public Graphic {
public:
    /// From the object's pivot, in its own units, as is the width.
    std::vector<Vec2> points;
    float width = 5;
    /// Whether the last point is joined to the first.
    bool closed = false;

    void Paint(Painter& painter, const Rect& bounds) const override;
};
