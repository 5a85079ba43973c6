#pragma once

#include "engine/core/event.h"
#include "engine/input/touch_handler.h"

/// A value in a range, set by pressing or dragging along a track. One that is not interactable is a bar to read.
class Slider : public TouchHandler {
public:
    float minValue = 0;
    float maxValue = 1;
    /// Writing it raises no event.
    float value = 0;
    bool wholeNumbers = false;
    /// It runs from the bottom up instead of from left to right.
    bool vertical = false;
    /// Anchored from the start of its parent up to the value; may be none.
    Ref<Object> fill;
    /// Anchored at the value in its parent; may be none. The track is the parent of the handle, else of the fill, else
    /// the slider's own object.
    Ref<Object> handle;
    Event<float> changed;

    /// Clamps it to the range, and raises `changed` if it is a change.
    void SetValue(float wanted);
    /// Where the value lies in the range, from 0 to 1.
    float Share() const;

    bool Wants(Gesture gesture) const override;
    void WhenTouched(Gesture gesture, const Pointer& pointer) override;
    void WhenShown() override;
    void AfterFrame() override;

private:
    void ShowValue();
};
