#pragma once

#include "engine/core/component.h"

/// Gives the main camera its view for landscape.
class EventHandler : public Component {
public:
    enum class DeviceOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

    DeviceOrientation currentOrientation = DeviceOrientation::LandscapeLeft;
    bool b_ignore = false;
    /// Whether the scene has set its camera up for landscape rather than portrait.
    bool default_landscape = true;

    void UpdateCameraFOV();

    void WhenCreated() override;
    void WhenStarted() override { UpdateCameraFOV(); }
    void EveryFrame() override;

private:
    DeviceOrientation lastOrientation = DeviceOrientation::Unknown;
    float landscapeSize = 0;
    float landscapeFOV = 0;
};
