#pragma once

#include "engine/core/component.h"

/// Presses the button on its object, while that is shown, when the user turns to another window or minimises the app:
/// time must not count that nobody sees.
class PressedOnLeaving : public Component {
public:
    void WhenShown() override;
    void WhenHidden() override;

private:
    void Press();
};
