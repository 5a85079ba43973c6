#pragma once

#include "engine/core/component.h"
#include "engine/input/pointer.h"

/// A component that is told of gestures. While it is enabled its object takes touches on its whole rectangle.
///
/// A gesture goes from the touched object up to the nearest one with a handler that wants it, and there to every such
/// handler. Release and drag go to where the press went, wherever the finger is. A drop arrives before the end of its
/// drag, and a drag is not followed by a click. A drag that goes to another object than the press releases that press.
class TouchHandler : public Component {
public:
    /// While this is off, or an opacity group above is not interactable, gestures that come here are swallowed. What
    /// has begun still gets its release, the rest of its drag and its exit.
    bool interactable = true;

    bool IsInteractable() const;

    virtual bool Wants(Gesture gesture) const = 0;
    virtual void WhenTouched(Gesture gesture, const Pointer& pointer) = 0;
};
