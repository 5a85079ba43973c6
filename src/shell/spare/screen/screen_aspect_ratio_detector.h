#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"

/// Names the screen's shape, whenever it changes, and tells the scene's adapters.
class ScreenAspectRatioDetector : public Component {
public:
    enum class AspectRatios {
        _UNKNOWN_,
        _4BY3_,
        _3BY2_,
        _16BY10_,
        _16BY9_,
        _185BY90_,
        _2BY3_,
        _3BY4_,
        _9BY16_,
        _10BY16_,
        _90BY185_
    };

    AspectRatios currentAspectRatio = AspectRatios::_UNKNOWN_;
    bool isLandscape = true;
    /// Tells the longer side over the shorter one, to two decimals.
    Event<float> AdaptResolution;

    void UpdateAspectRatio();
    void CheckAspectRatio();

    void WhenShown() override { Detect(); }
    void EveryFrame() override;

private:
    void Detect();

    Vec2 lastSize;
};
