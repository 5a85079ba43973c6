#pragma once

#include "engine/core/component.h"

/// Presses the button on its object, while that is shown, at `Frame::leaving`: time must not count that nobody sees.
class PressedOnLeaving : public Component {
public:
    void WhenShown() override;
    void WhenHidden() override;

private:
    void Press();
};
