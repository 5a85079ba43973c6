#pragma once

#include "shell/navigation/esc_button.h"

/// Makes the back key press the button on its object and do nothing else. While a pop-up or an open list lies over the
/// button, it only keeps the key from sending the app away.
class UncoveredEscButton : public EscButton {
public:
    /// Presses the top-most of them that a finger could reach. Gives whether there was one.
    static bool PressTopMost();

    void EscFunction() override {}

private:
    bool IsUncovered() const;
};
