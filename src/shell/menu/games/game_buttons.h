#pragma once

#include "engine/core/component.h"

class MenuButtonState;

/// Keeps only one of the game buttons below it highlighted.
class GameButtons : public Component {
public:
    Ref<MenuButtonState> lastActiveButton;

    /// Gives whether another button lost its highlight.
    bool UpdateButtons(Ref<MenuButtonState> activeButton);
    /// Takes the button as the highlighted one, but leaves it with its normal look.
    void UpdateButtonsEnable(Ref<MenuButtonState> activeButton);

    void WhenStarted() override;
};
