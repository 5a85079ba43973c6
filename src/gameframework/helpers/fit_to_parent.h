#pragma once

#include "engine/core/component.h"

/// Scales and shifts its object so that `content`, however the object is turned, lies in the middle of the parent and
/// inside it, on a screen of any shape.
class FitToParent : public Component {
public:
    /// In the object's own units.
    Rect content;
    float largestScale = 1;

    void Fit();
    void WhenShown() override { Fit(); }
    void AfterFrame() override { Fit(); }
};
