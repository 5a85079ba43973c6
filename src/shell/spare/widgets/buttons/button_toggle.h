#pragma once

#include "engine/core/component.h"

class Button;
class SetImageColor;
class SetTextColor;

/// Switches a button on and off together with its colours and its opacity group. A button of the kit needs neither.
class ButtonToggle : public Component {
public:
    /// Unless set, the object's own.
    Ref<Button> buttonScript;
    Ref<SetImageColor> ButtonColor;
    Ref<SetTextColor> TextColor;
    bool startState = true;

    void ToggleTo(bool active);
    void Toggle() { ToggleTo(!activeState); }
    bool GetActiveState() const { return activeState; }
    void UpdateButton();

    /// A form calls it to reset the button.
    void WhenStarted() override { ToggleTo(startState); }

private:
    bool activeState = false;
};
