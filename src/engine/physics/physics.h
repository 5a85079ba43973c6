#pragma once

#include <vector>

#include "engine/physics/contact.h"

class Body;
class BodyShape;

/// Moves the shown bodies, and afterwards tells of their contacts: first those that have ended, then the others, in the
/// order in which the shapes were shown. Handlers may show, hide and destroy; of a shape that one has hidden, only the
/// end of its contacts is still told, after the next step. A scene has one world with bodies in it.
class Physics {
public:
    /// A step is worked out in so many parts.
    static constexpr int PARTS = 4;

    /// Once a frame, after `AfterFrame`. Nothing moves while the time scale is 0.
    static void Step();

private:
    friend class Body;
    friend class BodyShape;

    static void Add(Ref<Body> body);
    static void Remove(Ref<Body> body);
    static void Add(Ref<BodyShape> shape);
    static void Remove(Ref<BodyShape> shape);
    static std::vector<Contact> ContactsOf(const BodyShape* shape);
};
