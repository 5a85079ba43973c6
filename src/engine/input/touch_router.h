#pragma once

#include "engine/input/pointer.h"

/// Makes gestures of this frame's touches and brings them to the touch handlers.
class TouchRouter {
public:
    static void Route();
    /// Ends what every finger has begun with a release and the end of its drag, but without a click or a drop.
    static void Cancel();
    /// Whether the finger drags something or is tapping. Otherwise it merely lies there.
    static bool IsBusy(int finger);

    /// The object whose handlers would get that gesture if it were made on `touched`, or none.
    static Ref<Object> Receiver(Ref<Object> touched, Gesture gesture);
};
