#pragma once

#include <cmath>

#include "engine/canvas/opacity_group.h"
#include "engine/math/maths.h"

/// Fades its object's opacity group in and out, once in about 33 frames.
class BlinkAlpha : public Component {
public:
    bool blink = true;

    void WhenShown() override { t = 0; }

    void EveryFrame() override {
        if (!blink) return;
        t += 0.03f;
        Get<OpacityGroup>()->alpha = 0.5f + 0.5f * std::sin(Radians(360 * t));
        if (t > 1) t -= 1;
    }

private:
    float t = 0;
};
