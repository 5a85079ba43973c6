/*
 * Checks the screen each frame until the routine is stopped, but copies place and scale only on a
 * change. LastOrientation starts empty, so the first pass always copies.
 */
#include "shell/spare/screen/manage_orientation.h"

#include "engine/core/object.h"
#include "engine/core/waits.h"

Routine ManageOrientation::FollowOrientation() {
    for (;;) {
        CurrentOrientation = ScreenOrientation();
        if (CurrentOrientation != LastOrientation) {
            Ref<Object> target = CurrentOrientation == E_Orientation::ORIENT_LANDSCAPE ? Landscape : Portrait;
            object->at = target->at;
            object->scale = target->scale;
            LastOrientation = CurrentOrientation;
        }
        co_await NextFrame();
    }
}
