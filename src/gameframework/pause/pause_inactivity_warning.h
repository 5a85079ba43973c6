#pragma once

#include "engine/core/component.h"

class Label;

/// Tells, when the pause panel opens, why the game has paused by itself.
class PauseInactivityWarning : public Component {
public:
    // Set in the scene
    Ref<Label> warningText;
    /// How to clean the headband's contacts, and the panel that this stands on.
    Ref<Object> cleaningGuide;
    Ref<Object> cleaningGuidePanel;

    void WhenShown() override;
    void WhenHidden() override;
};
