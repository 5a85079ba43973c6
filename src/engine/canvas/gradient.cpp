/*
 * Cuts the rectangle along its diagonal into two triangles, each corner taking the top or bottom
 * colour times the tint.
 */
#include "engine/canvas/gradient.h"

#include "engine/render/painter.h"

void Gradient::Paint(Painter& painter, const Rect& bounds) const {
    auto corner = [&](float x, float y) { return ColoredPoint{bounds.At({x, y}), (y == 0 ? bottom : top) * color}; };
    painter.DrawTriangle({corner(0, 0), corner(1, 0), corner(1, 1)});
    painter.DrawTriangle({corner(0, 0), corner(1, 1), corner(0, 1)});
}
