#pragma once

#include "engine/animation/animator.h"
#include "engine/canvas/camera.h"

/// Lets an animator run only while the camera sees this object.
class AnimationController : public Component {
public:
    Ref<Animator> c_animator;

    void EveryFrame() override { c_animator->SetEnabled(Camera::Main()->Sees(object->WorldBounds())); }
};
