#pragma once

#include <functional>

#include "engine/core/clock.h"
#include "engine/core/event.h"

/// The order of things within a frame, and the app's pause and end. The window or the driver calls it.
class Frame {
public:
    /// Runs one frame that came `realSeconds` after the last; `draw` is called when all stands in its place.
    /// Does nothing while the app is paused.
    static void Run(float realSeconds = Clock::STEP, const std::function<void()>& draw = {});

    /// Makes the scene change that has been asked for, if any. Every frame ends with this, and the app begins with it.
    static void ChangeScene();

    /// The user turns to another window or locks the screen, behind which frames go on, or minimises the app.
    static inline Event<> leaving;

    /// The app leaves the foreground, or comes back.
    static void SetPaused(bool paused);
    static bool IsPaused();

    /// Tells everything that the app ends, then destroys it.
    static void Quit();
};
