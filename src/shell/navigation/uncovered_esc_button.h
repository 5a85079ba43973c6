#pragma once

#include "shell/navigation/esc_button.h"

/// Makes the back key press the button on its object, but not while a pop-up or an open list lies over it.
class UncoveredEscButton : public EscButton {
public:
    void EscFunction() override;
};
