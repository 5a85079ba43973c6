#pragma once

#include <string>

#include "engine/core/component.h"

/// Saves a numbered picture of every frame in the data folder, for a while after its button is tapped.
class ScreenCapture : public Component {
public:
    /// Hidden meanwhile, so this component sits on another object.
    Ref<Object> button;
    std::string fileName = "screen";
    /// In unscaled seconds.
    float duration = 1;

    void OnClick();

    void AfterFrame() override;

private:
    Routine Burst();

    Run capture;
    int counter = 0;
};
