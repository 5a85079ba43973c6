/*
 * Turns a press or drag along the track into a value and shows it through the anchors of fill and
 * handle. Touches go through `SetValue`, which moves the anchors before it raises `changed`.
 * `AfterFrame` sets them again, since `value` can also be written directly.
 */
#include "engine/controls/slider.h"

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"

void Slider::SetValue(float wanted) {
    wanted = std::max(minValue, std::min(wholeNumbers ? std::round(wanted) : wanted, maxValue));
    // Compared after rounding and clamping, so with whole numbers a drag from 3 to 3.4 raises
    // nothing.
    if (wanted == value) return;
    value = wanted;
    ShowValue();
    changed(value);
}

float Slider::Share() const { return InverseLerp(minValue, maxValue, value); }

bool Slider::Wants(Gesture gesture) const {
    return interactable && (gesture == Gesture::Press || gesture == Gesture::Drag);
}

void Slider::WhenTouched(Gesture, const Pointer& pointer) {
    Ref<Object> track = handle ? handle->Parent() : fill ? fill->Parent() : object;
    Rect bounds = track->Bounds();
    int axis = vertical ? 1 : 0;
    float share = InverseLerp(bounds.min[axis], bounds.max[axis], pointer.PositionIn(track)[axis]);
    SetValue(Lerp(minValue, maxValue, share));
}

void Slider::WhenShown() { ShowValue(); }

void Slider::AfterFrame() { ShowValue(); }

void Slider::ShowValue() {
    int axis = vertical ? 1 : 0;
    if (fill) {
        fill->anchors.min[axis] = 0;
        fill->anchors.max[axis] = Share();
    }
    if (handle) handle->anchors.min[axis] = handle->anchors.max[axis] = Share();
}
