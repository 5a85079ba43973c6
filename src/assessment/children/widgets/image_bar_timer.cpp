/*
 * Sets a bar to a share of its length, or lets it run down frame by frame.
 */
#include "assessment/children/widgets/image_bar_timer.h"

#include "engine/controls/slider.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

namespace ChildrenAssessment {

void ImageBarTimer::SetTimerBar(float val) { bar->value = Clamp01(val); }

Routine ImageBarTimer::Drain(float seconds) {
    // With 0 seconds the loop is skipped, so nothing is divided by 0.
    for (float elapsed = 0; elapsed < seconds; elapsed += Clock::FrameTime()) {
        SetTimerBar(1 - elapsed / seconds);
        co_await NextFrame();
    }
    SetTimerBar(0);
}

}  // namespace ChildrenAssessment
