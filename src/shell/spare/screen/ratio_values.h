#pragma once

#include <map>

#include "shell/spare/screen/screen_aspect_ratio_detector.h"

/// A vector for each shape of screen.
struct RatioValues {
    using AspectRatios = ScreenAspectRatioDetector::AspectRatios;

    /// For the shapes that `byRatio` does not name.
    Vec2 landscapeDefault;
    Vec2 portraitDefault;
    std::map<AspectRatios, Vec2> byRatio;

    Vec2 ValueFor(AspectRatios ratio, bool isLandscape) const {
        auto named = byRatio.find(ratio);
        if (named != byRatio.end()) return named->second;
        return isLandscape ? landscapeDefault : portraitDefault;
    }
};
