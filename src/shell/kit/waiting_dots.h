#pragma once

#include <array>
#include <functional>

#include "engine/core/component.h"

class Button;
class Picture;

/// Three dots that light up in turn, in place of a button's words, while what it has begun is waited for. The button
/// can still be pressed.
class WaitingDots : public Component {
public:
    /// What is over sooner goes unmarked, so that nothing flickers.
    static constexpr float PATIENCE = 0.3f;

    std::function<bool()> isWaiting;
    /// Children of the button's face.
    std::array<Ref<Picture>, 3> dots;

    void EveryFrame() override;
    void WhenHidden() override;

private:
    void ShowDots(bool shown);

    float waited = 0;
    bool areShown = false;
};

/// Gives them to a button with a caption.
Ref<WaitingDots> AddWaitingDots(Ref<Button> button, std::function<bool()> isWaiting);
