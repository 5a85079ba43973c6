#pragma once

#include <limits>

#include "engine/core/component.h"

/// Scales its object by the screen's shape, measured against 4:3, and follows changes of that shape.
class AspectScript : public Component {
public:
    /// The wider a wide screen is, the smaller the object: 1 at 16:10 and 0.9 at 16:9. Else it grows with the width.
    bool b_ShrinkUponExpand = false;
    /// On a screen narrower than 4:3 the object is half as large again.
    bool b_BalanceHeightWidth = false;
    /// On such a screen it does not shrink with the width.
    bool b_DoNotShrink = false;
    /// For an object that has no room to grow.
    float largestScale = std::numeric_limits<float>::infinity();

    void SetScale();

    void WhenCreated() override;
    void EveryFrame() override { SetScale(); }

private:
    Vec3 v_InitialScale;
};
