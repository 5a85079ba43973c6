#pragma once

#include "engine/core/component.h"

/// Keeps its object facing the same way as the camera, and upright to it, however its parents are turned.
class AlignToCamera : public Component {
public:
    void WhenShown() override { AfterFrame(); }
    void AfterFrame() override;
};
