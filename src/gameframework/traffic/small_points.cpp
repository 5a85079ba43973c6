#include "gameframework/traffic/small_points.h"

#include "gameframework/score/floating_points.h"

Ref<FloatingPoints> SmallPoints::Show(int points, Vec3 worldPlace) {
    const Ref<FloatingPoints> shown = pool[next++ % pool.size()];
    shown->Show(points, worldPlace);
    return shown;
}

Ref<SmallPoints> AddSmallPoints(Ref<Object> parent, float scale) {
    const Vec2 reach(0.5f / scale);
    auto object = parent->AddChild("SmallPoints", {.anchors = {0.5f - reach, 0.5f + reach}, .scale = scale});
    auto points = object->Add<SmallPoints>();
    for (int i = 0; i < 8; ++i) points->pool.push_back(AddFloatingPoints(object));
    return points;
}
