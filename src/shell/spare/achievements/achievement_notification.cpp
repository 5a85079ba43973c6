/*
 * Fades in, then out, each fade awaited before the next step; without an opacity group the object
 * is destroyed at once.
 */
#include "shell/spare/achievements/achievement_notification.h"

#include <cmath>

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

Routine AchievementNotification::ComeAndGo() {
    if (auto group = Get<OpacityGroup>()) {
        group->alpha = 0;
        Run coming = StartRoutine(FadeTo(1, 1.5f));
        co_await coming;
        Run going = StartRoutine(FadeTo(0, 1));
        co_await going;
    }
    object->Destroy();
}

Routine AchievementNotification::FadeTo(float alpha, float speed) {
    auto group = Get<OpacityGroup>();
    // Each step covers a share of what is left, 0.03 for a 0.02 s frame at speed 1.5, so the last
    // stretch is jumped.
    while (std::abs(group->alpha - alpha) >= 0.05f) {
        group->alpha = Lerp(group->alpha, alpha, Clock::FrameTime() * speed);
        co_await NextFrame();
    }
    group->alpha = alpha;
}
