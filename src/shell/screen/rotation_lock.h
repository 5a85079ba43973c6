#pragma once

#include "engine/canvas/screen.h"
#include "engine/core/component.h"

/// Keeps the app in landscape for the rest of its life, however the device is held or the window is drawn out.
class RotationLock : public Component {
public:
    void WhenCreated() override { Screen::KeepLandscape(); }
};
