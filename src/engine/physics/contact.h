#pragma once

#include "engine/core/event.h"
#include "engine/math/vec.h"

class Object;

/// Two shapes that touch, as one of them sees it.
struct Contact {
    /// The other shape's object. When a contact ends, it may have gone.
    Ref<Object> other;
    /// The first point at which solid shapes met, in their world.
    Vec2 point;
    /// One of the two is a trigger, so that they pass through each other.
    bool isTrigger = false;
};

/// What a shape and its body are told after a step, once for each other shape.
struct ContactEvents {
    Event<Contact> began;
    /// After every further step through which it lasts.
    Event<Contact> stayed;
    Event<Contact> ended;
};
