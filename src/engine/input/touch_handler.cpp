/*
 * Walks from the object up to the root; one enabled, non-interactable opacity group overrules the
 * handler's own flag.
 */
#include "engine/input/touch_handler.h"

#include "engine/canvas/opacity_group.h"

bool TouchHandler::IsInteractable() const {
    for (Ref<Object> above = object; above; above = above->Parent()) {
        auto group = above->Get<OpacityGroup>();
        if (group && group->IsEnabled() && !group->interactable) return false;
    }
    return interactable;
}
