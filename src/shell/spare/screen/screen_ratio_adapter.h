/*
 * Moves an object to the value held for the current shape: the detector pushes each new shape, and
 * a showing fetches the latest one.
 */
#pragma once

#include "engine/core/scenes.h"
#include "shell/spare/screen/ratio_values.h"

/// Places its object by the shape of the screen.
class ScreenRatioAdapter : public Component, public RatioValues {
public:
    void UpdatePosition(AspectRatios aspectRatio, bool isLandscape) { object->at = ValueFor(aspectRatio, isLandscape); }

    void WhenShown() override {
        // Without a detector the object stays where it is.
        if (auto detector = Scenes::Find<ScreenAspectRatioDetector>()) {
            UpdatePosition(detector->currentAspectRatio, detector->isLandscape);
        }
    }
};
