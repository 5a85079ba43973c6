#pragma once

#include "engine/core/component.h"

class Label;

/// Keeps the stream running while it is open, and shows a hint while no headband is connected.
class StatusPanel : public Component {
public:
    /// Set in the scene.
    Ref<Label> channelsStatus;
    /// It is open.
    bool statusPanel = false;

    void WhenShown() override;
    void EveryFrame() override;
    void WhenHidden() override { SetOpen(false); }

private:
    void SetOpen(bool open);
};
