#pragma once

#include "engine/core/component.h"

/// Lets its object float gently around a place, on unscaled time. Without a canvas above it, it stays still.
class FloatingJitter : public Component {
public:
    /// The radius.
    float jitterAmount = 1;

    /// The floating fades in over a second.
    void JitterOn(bool state);
    void SetCenterPosition(Vec3 centre) { centerPosition = Vec2(centre); }

    void WhenStarted() override;
    void AfterFrame() override;

protected:
    /// Where it stood at the start, and what it floats around.
    Vec2 defaultPosition;
    Vec2 centerPosition;

private:
    bool doJitter = false;
    float jitterMix = 0;
    float phase = 0;
    float resScaleFactor = 0;
};
