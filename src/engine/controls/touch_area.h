#pragma once

#include "engine/core/event.h"
#include "engine/input/touch_handler.h"

/// Raises an event for each gesture on its object. A gesture to which nothing is bound passes on to the objects above.
class TouchArea : public TouchHandler {
public:
    Event<Pointer> pressed;
    Event<Pointer> released;
    Event<Pointer> clicked;
    Event<Pointer> dragBegan;
    /// In every frame in which the dragging finger has moved.
    Event<Pointer> dragged;
    Event<Pointer> dragEnded;
    /// A drag ended over this object; `Pointer::dragged` is what it brought.
    Event<Pointer> dropped;
    /// A finger or the mouse came onto this object or one below it, or left them.
    Event<Pointer> entered;
    Event<Pointer> exited;

    bool Wants(Gesture gesture) const override;
    void WhenTouched(Gesture gesture, const Pointer& pointer) override;

private:
    const Event<Pointer>* EventFor(Gesture gesture) const;
};
