#pragma once

#include "engine/core/component.h"

class Cognilux;
class GenericPlayPauseButton;

/// Closes the panel of live graphs on the back key, and brings back what made way for it whatever has hidden it.
class EEGPanelExit : public Component {
public:
    // Set in the scene
    Ref<Cognilux> entry;
    Ref<GenericPlayPauseButton> recorder;

    /// Does nothing while a recording is being filed.
    void Close();

    void WhenShown() override;
    void WhenHidden() override;
};
