#pragma once

#include "engine/core/component.h"

/// Scales its object by the screen's shape, measured against 4:3, and follows changes of that shape.
class AspectScript : public Component {
public:
    /// The object never grows with the width, and shrinks on a screen wider than 16:10.
    bool b_ShrinkUponExpand = false;

    void SetScale();

    void WhenCreated() override;
    void EveryFrame() override { SetScale(); }

private:
    Vec3 v_InitialScale;
};
