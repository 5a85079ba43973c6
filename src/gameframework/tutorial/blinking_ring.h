#pragma once

#include "engine/core/component.h"

/// A ring that blinks around what a tutorial speaks of, so that the thing itself stays in sight. It runs on real time,
/// and stops when the tutorial is closed.
class BlinkingRing : public Component {
public:
    /// Once a second. Gives the time to wait for it: `co_await ring->Around(bell, 4)`.
    RealSeconds Around(Ref<Object> prop, int times);

    void EveryFrame() override;
    void WhenHidden() override;

private:
    float secondsLeft = 0;
};

/// Add it after the props that it is to lie on.
Ref<BlinkingRing> AddBlinkingRing(Ref<Object> parent);
