#pragma once

#include "engine/core/component.h"

/// Keeps its object upright and facing the camera, however its parents are turned in the plane of the screen.
class AlignToCamera : public Component {
public:
    void WhenShown() override { AfterFrame(); }
    void AfterFrame() override {
        object->rotation = object->pitch = object->yaw = 0;
        for (Ref<Object> above = object->Parent(); above; above = above->Parent()) object->rotation -= above->rotation;
    }
};
