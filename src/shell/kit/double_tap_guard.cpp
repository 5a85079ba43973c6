/*
 * Makes an object deaf to touches for 0.3 real seconds through its opacity group, which is added
 * first if there is none.
 */
#include "shell/kit/double_tap_guard.h"

#include "engine/canvas/opacity_group.h"

Routine DoubleTapGuard::Swallow() {
    const auto group = Get<OpacityGroup>();
    group->interactable = false;
    co_await RealSeconds(0.3f);
    group->interactable = true;
}

void GuardFromDoubleTaps(Ref<Object> object) {
    if (!object->Get<OpacityGroup>()) object->Add<OpacityGroup>();
    object->Add<DoubleTapGuard>();
}
