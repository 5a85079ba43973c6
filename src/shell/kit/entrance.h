#pragma once

#include "engine/core/component.h"

/// Fades its object in at every showing, on unscaled time, while it rises or grows into its place. The object needs
/// an `OpacityGroup`.
class Entrance : public Component {
public:
    float seconds = 0.3f;
    /// It stays unseen for this long first.
    float delay = 0;
    float rise = 0;
    float fromScale = 1;

    void WhenShown() override;
    void EveryFrame() override;
    void WhenHidden() override;

private:
    void Pose(float newProgress);

    float elapsed = 0;
    float progress = 1;
};

/// Adds one, and the opacity group if there is none.
Ref<Entrance> AddEntrance(Ref<Object> object, float seconds, float rise = 0);
