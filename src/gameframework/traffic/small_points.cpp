#include "gameframework/traffic/small_points.h"

#include "engine/animation/tween.h"
#include "gameframework/score/floating_points.h"

Ref<FloatingPoints> SmallPoints::Show(int points, Vec3 worldPlace) {
    const Ref<FloatingPoints> shown = pool[next++ % pool.size()];
    shown->SetEnabled(false);
    shown->StopAllRoutines();
    Tween::StopAll(shown->object);
    shown->Show(points, worldPlace);
    shown->StartRoutine(Pop(shown->object));
    return shown;
}

Routine SmallPoints::Pop(Ref<Object> pill) {
    Tween::Scale(pill, 1, 0.12f, {.ease = Ease::Out});
    Tween::Move(pill, pill->at + Vec2(0, 32), 1, {.ease = Ease::Out});
    co_await Seconds(0.75f);
    Tween::Fade(pill, 0, 0.25f);
}

Ref<SmallPoints> AddSmallPoints(Ref<Object> parent, float scale) {
    const Vec2 reach(0.5f / scale);
    auto object = parent->AddChild("SmallPoints", {.anchors = {0.5f - reach, 0.5f + reach}, .scale = scale});
    auto points = object->Add<SmallPoints>();
    for (int i = 0; i < 8; ++i) points->pool.push_back(AddFloatingPoints(object));
    return points;
}
