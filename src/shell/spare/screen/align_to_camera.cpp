/*
 * Takes yaw and pitch from the camera's forward axis in the parent's space, then roll from its up
 * axis in the object's own space.
 */
#include "shell/spare/screen/align_to_camera.h"

#include <cmath>

#include "engine/canvas/camera.h"
#include "engine/math/maths.h"

void AlignToCamera::AfterFrame() {
    const Ref<Object> camera = Camera::Main()->object;
    auto cameraAxisIn = [&](Ref<Object> space, Vec3 axis) {
        return space->FromWorld(camera->ToWorld(axis)) - space->FromWorld(camera->WorldPosition());
    };
    const Vec3 forward = cameraAxisIn(object->Parent(), {0, 0, 1});
    object->yaw = Degrees(std::atan2(forward.x, forward.z));
    object->pitch = Degrees(std::atan2(-forward.y, std::hypot(forward.x, forward.z)));
    // Roll must be zero here, or the up axis would be measured against the old roll.
    object->rotation = 0;
    const Vec3 up = cameraAxisIn(object, {0, 1, 0}) * object->scale;
    object->rotation = Degrees(std::atan2(-up.x, up.y));
}
