/*
 * Eases the size and height of its object after the menu's straightness, or fully swollen while
 * the menu is hidden.
 */
#include "shell/menu/categories/swelling_sun.h"

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/menu/categories/dynamic_button_alignment.h"

namespace {

constexpr float SWELL_SECONDS = 0.4f;

}  // namespace

void SwellingSun::AfterFrame() {
    float wanted = menu->object->IsShown() ? menu->Straightness() : 1;
    // `swell` itself moves evenly; `SmoothStep` is applied only when it is read.
    swell = MoveTowards(swell, wanted, Clock::FrameTime() / SWELL_SECONDS);
    object->size = Vec2(Lerp(1000.0f, 1920.0f, SmoothStep(swell)));
    object->at.y = Lerp(80.0f, -420.0f, SmoothStep(swell));
}
