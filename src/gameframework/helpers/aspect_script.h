#pragma once

#include "engine/core/component.h"

/// Scales its object by the screen's shape, measured against 4:3, and follows changes of that shape.
class AspectScript : public Component {
public:
    /// On a wider screen the object shrinks, where else it would grow with the width.
    bool b_ShrinkUponExpand = false;

    void SetScale();

    void WhenCreated() override;
    void EveryFrame() override { SetScale(); }

private:
    Vec3 v_InitialScale;
};
