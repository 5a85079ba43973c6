/*
 * Counts the fingers on its object and raises `pressChanged` only when the count leaves zero or
 * returns to it.
 */
#include "engine/controls/button.h"

#include <algorithm>

void Button::Click() { clicked(); }

bool Button::Wants(Gesture gesture) const {
    return gesture == Gesture::Press || gesture == Gesture::Release || gesture == Gesture::Click;
}

void Button::WhenTouched(Gesture gesture, const Pointer&) {
    if (gesture == Gesture::Click) {
        Click();
    } else {
        SetFingers(fingers + (gesture == Gesture::Press ? 1 : -1));
    }
}

void Button::WhenHidden() { SetFingers(0); }

void Button::SetFingers(int count) {
    bool wasPressed = IsPressed();
    // A release that follows after `WhenHidden` has cleared the count must not take it below zero.
    fingers = std::max(count, 0);
    if (IsPressed() != wasPressed) pressChanged(IsPressed());
}
