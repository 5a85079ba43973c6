#pragma once

#include "shell/spare/screen/screen_aspect_ratio_detector.h"

/// Picks the size, short side first, that a layout for this shape of screen is drawn up for. It sits on the detector's
/// object. The canvas itself is always 1080 high and as wide as the screen.
class CanvasResolutionAdapter : public Component {
public:
    Vec2 referenceResolution{1080, 1920};

    void AdjustResolution(float ratio) {
        referenceResolution.y = ratio < 1.33f || ratio > 2.8f ? 2800
                                : ratio <= 1.78f              ? 1920
                                : ratio <= 2.11f              ? 2220
                                                              : 2500;
    }

    void WhenCreated() override {
        Get<ScreenAspectRatioDetector>()->AdaptResolution += {this, &CanvasResolutionAdapter::AdjustResolution};
    }
};
