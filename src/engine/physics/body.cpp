/*
 * Enters a body in `Physics` while it is shown, and stops or measures its turning.
 */
#include "engine/physics/body.h"

#include "engine/math/maths.h"
#include "engine/physics/physics.h"

void Body::Halt() {
    velocity = {};
    angularVelocity = 0;
}

// A rotation of -90 gives 270.
float Body::Tilt() const { return Repeat(object->rotation, 360); }

void Body::WhenShown() { Physics::Add(Ref<Body>(this)); }

void Body::WhenHidden() { Physics::Remove(Ref<Body>(this)); }
