#pragma once

#include "engine/core/component.h"

class Label;

/// Tells, when the pause panel opens, why the game has paused by itself, and what quitting costs.
class PauseInactivityWarning : public Component {
public:
    // Set in the scene
    Ref<Label> warningText;
    /// Stands in the place of the warning when there is none.
    Ref<Object> usualText;
    /// Tells that quitting loses the play, where it does.
    Ref<Object> lossText;
    /// How to clean the headband's contacts.
    Ref<Object> cleaningGuide;

    void WhenShown() override;
    void WhenHidden() override;
};
