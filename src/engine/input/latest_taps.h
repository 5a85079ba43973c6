#pragma once

#include <optional>

#include "engine/core/object.h"

/// The taps of the last moment, by which the second tap of two is told from one that was meant.
class LatestTaps {
public:
    struct Tap {
        /// In pixels from the screen's lower left corner.
        Vec2 position;
        /// The top-most object that took it, or none.
        Ref<Object> pressed;
        double endTime = 0;

        /// What it pressed has gone since, as a panel does that it has closed.
        bool HasClosed() const { return pressed.IsGone() || (pressed && !pressed->IsShown()); }
    };

    /// For a tap that ends now.
    static void Add(Vec2 pixel, Ref<Object> pressed);

    /// The tap to which one that begins at that pixel now is the second, or none.
    static std::optional<Tap> FirstOfTwo(Vec2 pixel);
    static bool IsSecond(Vec2 pixel) { return FirstOfTwo(pixel).has_value(); }
};
