/*
 * Shows points through a fixed pool of eight displays, so that a busy scene reuses them and makes
 * no new ones.
 */
#include "gameframework/traffic/small_points.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/canvas/canvas.h"
#include "gameframework/score/floating_points.h"

Ref<FloatingPoints> SmallPoints::Show(int points, Vec3 worldPlace) {
    constexpr float TOO_NEAR = 50 / Canvas::USUAL_UNITS_PER_WORLD_UNIT;
    const auto isThere = [&](const Pill& pill) {
        return !pill.points->b_Done && glm::distance(pill.place, worldPlace) < TOO_NEAR;
    };
    const auto there = std::ranges::find_if(pool, isThere);
    // Each new place takes the next pill in rotation, so the ninth gets pill 0 again. The pool
    // must not be empty.
    Pill& pill = there != pool.end() ? *there : pool[next++ % pool.size()];
    pill.place = worldPlace;
    pill.points->Show(points, worldPlace);
    return pill.points;
}

Ref<SmallPoints> AddSmallPoints(Ref<Object> parent, float scale) {
    // At scale 0.55 the anchors span 1 / 0.55 = 1.82 parent sizes, which the scale brings back to
    // 1.
    const Vec2 reach(0.5f / scale);
    auto object = parent->AddChild("SmallPoints", {.anchors = {0.5f - reach, 0.5f + reach}, .scale = scale});
    auto points = object->Add<SmallPoints>();
    for (int i = 0; i < 8; ++i) points->pool.push_back({AddFloatingPoints(object), {}});
    return points;
}
