/*
 * Turns pixels into world space through the main camera, then into object space.
 */
#include "engine/input/pointer.h"

#include "engine/canvas/camera.h"

Vec3 Pointer::WorldPosition() const { return Camera::Main()->ScreenToWorld(position); }

Vec2 Pointer::PositionIn(Ref<Object> object) const { return Vec2(object->FromWorld(WorldPosition())); }
