#include "shell/kit/double_tap_guard.h"

#include "engine/canvas/opacity_group.h"

void DoubleTapGuard::HoldOff() {
    StopAllRoutines();
    StartRoutine(Swallow());
}

Routine DoubleTapGuard::Swallow() {
    const auto group = Get<OpacityGroup>();
    group->interactable = false;
    co_await RealSeconds(SECONDS);
    group->interactable = true;
}

void GuardFromDoubleTaps(Ref<Object> object) {
    if (!object->Get<OpacityGroup>()) object->Add<OpacityGroup>();
    object->Add<DoubleTapGuard>();
}
