/*
 * Sets the object's place from the clock in each frame, by a sine and a cosine at different rates
 * around centerPosition. After JitterOn, jitterMix grows to 1, so the swing widens from the
 * centre. The random phase keeps several objects out of step.
 */
#include "shell/spare/widgets/floating/floating_jitter.h"

#include "engine/canvas/canvas.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/spare/maths/math_c.h"

void FloatingJitter::WhenStarted() {
    defaultPosition = centerPosition = object->at;
    if (object->GetAbove<Canvas>()) resScaleFactor = Canvas::PixelsPerUnit();
    phase = static_cast<float>(Chance::Below(180));
    JitterOn(true);
}

void FloatingJitter::JitterOn(bool state) {
    doJitter = state;
    jitterMix = 0;
}

void FloatingJitter::AfterFrame() {
    // Switched off, the object stays where the last frame put it.
    if (!doJitter) return;
    jitterMix = Clamp01(jitterMix + Clock::RealFrameTime());
    const Vec2 way{MathC::instance()->Sin(0.5f * Clock::RealNow() + phase),
                   MathC::instance()->Cos(0.7f * Clock::RealNow() + phase)};
    object->at = centerPosition + way * jitterAmount * resScaleFactor * jitterMix;
}
