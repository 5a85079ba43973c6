#pragma once

#include "engine/core/clock.h"
#include "engine/math/maths.h"

/// How far a move or a fade has come that began when this was made, on unscaled time.
class FadeProgress {
public:
    float Eased(float seconds) const { return SmoothStep(Share(seconds)); }
    bool IsOver(float seconds) const { return Share(seconds) >= 0.999f; }

private:
    float Share(float seconds) const { return seconds > 0 ? (Clock::RealNow() - startTime) / seconds : 1; }

    float startTime = Clock::RealNow();
};
