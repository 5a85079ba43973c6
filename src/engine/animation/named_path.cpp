/*
 * Finds a curve by its object's name and computes points on it, with a Catmull-Rom spline through
 * the stored points.
 */
#include "engine/animation/named_path.h"

#define GLM_ENABLE_EXPERIMENTAL
#include <glm/gtx/spline.hpp>

#include "engine/core/scenes.h"
#include "engine/math/maths.h"

Ref<NamedPath> NamedPath::Find(std::string_view name) {
    for (Ref<NamedPath> path : Scenes::FindAll<NamedPath>()) {
        if (path->object->name == name) return path;
    }
    return {};
}

Vec2 NamedPath::PointAt(float fraction) const {
    if (points.empty()) return {};
    size_t last = points.size() - 1;
    float along = Clamp01(fraction) * static_cast<float>(last);
    // With five points, a fraction of 0.625 gives 2.5: halfway between the third and the fourth
    // point.
    auto stretch = static_cast<size_t>(along);
    // Also covers a path of one point, and keeps `stretch + 1` within the list below.
    if (stretch >= last) return points.back();

    // Beyond its ends the path goes straight on.
    Vec2 from = points[stretch];
    Vec2 to = points[stretch + 1];
    Vec2 before = stretch > 0 ? points[stretch - 1] : 2.0f * from - to;
    Vec2 after = stretch + 1 < last ? points[stretch + 2] : 2.0f * to - from;
    return glm::catmullRom(before, from, to, after, along - static_cast<float>(stretch));
}
