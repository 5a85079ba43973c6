/*
 * Counts the shown number up in EveryFrame from where it stood when UpdateNumber set the start,
 * the goal and the duration.
 */
#include "shell/spare/widgets/labels/number_display.h"

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"

void NumberDisplay::UpdateNumber(float val) {
    value = val;
    startValue = displayValue;
    startTime = Clock::RealNow();
    // Goes by the number itself, not the distance: at speed 2, 250 takes 5 seconds, even from 200.
    duration = speed * val / 100;
}

void NumberDisplay::ClearNumber() {
    // With both equal, EveryFrame returns before it writes to the cleared label.
    value = displayValue = 0;
    Get<Label>()->text.clear();
}

void NumberDisplay::EveryFrame() {
    if (displayValue >= value) {
        displayValue = startValue = value;
        return;
    }
    displayValue = duration > 0 ? Lerp(startValue, value, (Clock::RealNow() - startTime) / duration) : value;
    Get<Label>()->text = Numbers::Format(displayValue, format);
}
