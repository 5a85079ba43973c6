#pragma once

#include <cmath>

#include "engine/canvas/camera.h"
#include "engine/math/maths.h"

/// Turns its object around the upright axis, so that its z points at the camera.
class TurnTowardCamera : public Component {
public:
    void EveryFrame() override {
        const Vec3 way = object->Parent()->FromWorld(Camera::Main()->object->WorldPosition()) - object->LocalPosition();
        object->yaw = Degrees(std::atan2(way.x, way.z));
        object->pitch = object->rotation = 0;
    }
};
