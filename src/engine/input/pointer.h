#pragma once

#include "engine/core/ref.h"
#include "engine/input/touch.h"

class Object;

/// What a finger or the mouse can do to an object. `Grab` tells of a press to those who would get its drag.
enum class Gesture { Press, Release, Click, Grab, DragBegin, Drag, DragEnd, Drop, Enter, Exit, Wheel };

/// The finger behind a gesture. Positions are pixels from the screen's lower left corner.
struct Pointer {
    int finger = Touch::MOUSE;
    Vec2 position;
    Vec2 pressPosition;
    /// How far it has moved since the last frame.
    Vec2 delta;
    /// The notches of a `Wheel` gesture.
    Vec2 wheel;
    /// It is on the screen, or the mouse's button is down.
    bool held = false;
    /// It came down where another tap had just ended. Then only drags and `QuickTaps` are told of it.
    bool isSecondTap = false;

    /// The top-most object that takes touches under the finger.
    Ref<Object> over;
    /// The object that is being dragged, from the drag's beginning to its end: what a drop brings.
    Ref<Object> dragged;

    Vec3 WorldPosition() const;
    /// The position in an object's own units, from its pivot.
    Vec2 PositionIn(Ref<Object> object) const;
};
