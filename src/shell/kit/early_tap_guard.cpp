/*
 * Switches the object's opacity group off for 0.3 real seconds; the group must be there before the
 * guard starts.
 */
#include "shell/kit/early_tap_guard.h"

#include "engine/canvas/opacity_group.h"

Routine EarlyTapGuard::Swallow() {
    const auto group = Get<OpacityGroup>();
    group->interactable = false;
    co_await RealSeconds(0.3f);
    group->interactable = true;
}

void GuardFromEarlyTaps(Ref<Object> object) {
    if (!object->Get<OpacityGroup>()) object->Add<OpacityGroup>();
    object->Add<EarlyTapGuard>();
}
