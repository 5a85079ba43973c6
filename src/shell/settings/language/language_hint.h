#pragma once

#include <vector>

#include "engine/core/component.h"

class OpacityGroup;
class Picture;

/// Invites the tap that confirms the language in the middle: its name glows, its picture pulses, and a hand taps it
/// twice.
class LanguageHint : public Component {
public:
    /// One of each for every language.
    std::vector<Ref<Object>> flag;
    std::vector<Ref<Picture>> animBar;

    Ref<Picture> animHand;
    Ref<Picture> animBtmRipple;
    Ref<Picture> animTopRipple;
    /// Of the hand and the ripples.
    Ref<OpacityGroup> animCG;

    float f_BarAnimTime = 1.5f;
    float f_Speed = 1.5f;

    /// Repeats until it is hidden.
    void ShowFor(int language);
    void Hide();

    void WhenHidden() override { Hide(); }

private:
    Routine Glow(Ref<Picture> bar);
    Routine TapTwice();
    Routine Pulse(Ref<Object> picture);
    /// `rate` is scale a second.
    Routine ScaleTo(Ref<Object> what, float scale, float rate);
};
