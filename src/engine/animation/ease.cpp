/*
 * Turns a share of time into a share of the way by a formula for each ease, from 0 at the start to
 * 1 at the end.
 */
#include "engine/animation/ease.h"

#include "engine/math/maths.h"

float Eased(Ease ease, float t) {
    // Peaks a tenth beyond the end.
    constexpr float SWING = 1.70158f;
    t = Clamp01(t);
    float left = 1 - t;
    switch (ease) {
        case Ease::Linear:
            break;
        case Ease::Smooth:
            return SmoothStep(t);
        case Ease::In:
            return t * t;
        case Ease::Out:
            return 1 - left * left;
        case Ease::Overshoot:
            // At t = 0.5 this gives about 1.088.
            return 1 - left * left * (1 - (SWING + 1) * t);
        case Ease::Jump:
            return t < 1 ? 0 : 1;
    }
    return t;
}
