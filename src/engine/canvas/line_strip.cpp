#include "engine/canvas/line_strip.h"

#include <algorithm>

#include "engine/render/painter.h"

namespace {

/// The side of the joint at `joint` that is nearer to the stretch towards `own` than to the one towards `other`.
HalfPlane OwnSide(Vec2 joint, Vec2 own, Vec2 other) {
    return {joint, glm::normalize(own - joint) - glm::normalize(other - joint)};
}

}  // namespace

void LineStrip::Paint(Painter& painter, const Rect&) const {
    std::vector<Vec2> path = points;
    path.erase(std::unique(path.begin(), path.end()), path.end());
    if (closed && path.size() > 1 && path.front() == path.back()) path.pop_back();
    size_t count = path.size();
    bool loops = closed && count > 2;
    // Stretches overlap at their joints, which would show through a translucent line.
    bool sharesJoints = color.a * painter.Opacity() < 1;

    for (size_t i = 0; i + (loops ? 0 : 1) < count; ++i) {
        Vec2 from = path[i];
        Vec2 to = path[(i + 1) % count];
        Cut cut{.smooth = false};
        if (sharesJoints && (loops || i > 0)) cut.first = OwnSide(from, to, path[(i + count - 1) % count]);
        if (sharesJoints && (loops || i + 2 < count)) cut.second = OwnSide(to, from, path[(i + 2) % count]);
        painter.DrawLine(from, to, width, color, cut);
    }
}
