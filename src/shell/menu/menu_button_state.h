#pragma once

#include "engine/core/component.h"

class LoadLevel;
class SetImageColor;
class SetTextColor;

/// The selected and the normal look of a button, and the scene that selecting it starts. Every part is optional.
class MenuButtonState : public Component {
public:
    Ref<SetImageColor> buttonColor;
    Ref<SetImageColor> imageColor;
    Ref<SetTextColor> textColor;
    /// Fades in, by its opacity group, when the button is selected.
    Ref<Object> pointer;
    Ref<LoadLevel> startButton;
    /// Is moved onto the button when it starts its scene.
    Ref<Object> shockwave;
    /// The scene is only started while the button is centred.
    bool b_checkPos = false;

    /// With `b_reset` only the look is set.
    void UpdateState(bool state, bool b_reset);
    void UpdateImage(bool state);
    /// Whether the button stands in the middle of the screen's width.
    bool IsCentred() const;

    void WhenShown() override;

private:
    Routine FadeInPointer();

    bool b_fading = false;
};
