#pragma once

#include "engine/core/event.h"
#include "engine/input/touch_handler.h"

/// Makes its object something to tap. It has no looks of its own.
class Button : public TouchHandler {
public:
    Event<> clicked;
    /// A finger came down on it (true) or let go of it (false).
    Event<bool> pressChanged;

    /// Does what a tap does, also while it is hidden or not interactable.
    virtual void Click();
    bool IsPressed() const { return fingers > 0; }

    bool Wants(Gesture gesture) const override;
    void WhenTouched(Gesture gesture, const Pointer& pointer) override;
    void WhenHidden() override;

private:
    void SetFingers(int count);

    int fingers = 0;
};
