#pragma once

#include "engine/math/vec.h"

/// A finger on the screen in this frame, in pixels from the lower left corner.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Cancelled };

    /// The mouse is this finger while its first button is down.
    static constexpr int MOUSE = -1;

    int finger = MOUSE;
    Phase phase = Phase::Began;
    Vec2 position;
    /// How far it has moved since the last frame.
    Vec2 delta;

    bool IsOver() const { return phase == Phase::Ended || phase == Phase::Cancelled; }
};
