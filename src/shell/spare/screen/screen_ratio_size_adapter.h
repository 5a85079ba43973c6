/*
 * Sets an object's scale from the value held for the current shape, which the detector pushes on a
 * change and a showing fetches.
 */
#pragma once

#include "engine/core/scenes.h"
#include "shell/spare/screen/ratio_values.h"

/// Scales its object by the shape of the screen.
class ScreenRatioSizeAdapter : public Component, public RatioValues {
public:
    // Shapes without a value of their own thus keep the normal size instead of shrinking to
    // nothing.
    ScreenRatioSizeAdapter() { landscapeDefault = portraitDefault = {1, 1}; }

    void UpdateSize(AspectRatios aspectRatio, bool isLandscape) {
        object->scale = Vec3(ValueFor(aspectRatio, isLandscape), 1);
    }

    void WhenShown() override {
        if (auto detector = Scenes::Find<ScreenAspectRatioDetector>()) {
            UpdateSize(detector->currentAspectRatio, detector->isLandscape);
        }
    }
};
