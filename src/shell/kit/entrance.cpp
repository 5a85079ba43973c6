#include "shell/kit/entrance.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

void Entrance::WhenShown() {
    elapsed = 0;
    Pose(0);
}

void Entrance::EveryFrame() {
    if (progress == 1) return;
    elapsed += Clock::RealFrameTime();
    Pose(InverseLerp(delay, delay + seconds, elapsed));
}

void Entrance::WhenHidden() {
    if (progress < 1) Pose(1);
}

// Moves by the difference to the last pose, so that others can place and scale the object meanwhile.
void Entrance::Pose(float newProgress) {
    const float before = SmoothStep(progress);
    const float now = SmoothStep(newProgress);
    object->at.y += rise * (now - before);
    object->scale *= Lerp(fromScale, 1, now) / Lerp(fromScale, 1, before);
    Get<OpacityGroup>()->alpha = progress = newProgress;
}

Ref<Entrance> AddEntrance(Ref<Object> object, float seconds, float rise) {
    if (!object->Get<OpacityGroup>()) object->Add<OpacityGroup>();
    auto entrance = object->Add<Entrance>();
    // On a shown object it has begun already, from the object's own place.
    if (object->IsShown()) object->at.y -= rise;
    entrance->seconds = seconds;
    entrance->rise = rise;
    return entrance;
}
