#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/input/pointer.h"
#include "shell/widgets/effects/scale_effect.h"

/// A strip of labels, side by side around its middle. A white pill slides to the one that is tapped, and follows a
/// finger that moves along the strip.
class HorizontalScrollSnap : public Component {
public:
    Ref<Object> pill;
    scaleEffect scaleFunc;
    float pitch = 0;
    /// Another label has been chosen.
    Event<> pageChanged;

    /// Back to the first, without telling.
    void Rewind();
    /// Slides to a page, or to the nearest that there is.
    void GoTo(int page);
    void Step(int pages) { GoTo(scaleFunc.c_Index + pages); }
    void Follow(const Pointer& pointer);
    /// Chooses a page once a finger, which may bring a card, has rested on its label for a second.
    void HoldOver(int page, const Pointer& pointer);
    void PassOn() { StopAllRoutines(); }

private:
    Routine GoToHeld(int page);
    void SlidePill();
};
