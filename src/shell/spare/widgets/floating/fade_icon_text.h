#pragma once

#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"
#include "shell/spare/widgets/floating/fade_progress.h"

/// Fades and shrinks the caption on its object away, and brings it back.
class FadeIconText : public Component {
public:
    /// By index; beyond them the caption has its own colour.
    std::vector<Color> colors;
    float fadeTime = 1;
    /// The caption waits for `lerpTime` before it comes back, and then grows in that time.
    bool fadeInAfterLerp = false;
    float lerpTime = 0.5f;
    /// Its scale when hidden.
    Vec3 lerpScale{1};

    /// True hides it.
    void FadeState(bool state, int colorIndex);
    /// Goes the other way than the last fade.
    void Fade(int index);

    void WhenStarted() override;
    void AfterFrame() override;

private:
    Color defaultColor;
    Color targetColor;
    Vec3 defaultScale{1};
    /// The next or the running fade hides it.
    bool fadeState = false;
    /// The wait before its coming back is over.
    bool doText = false;
    /// None while no fade runs.
    std::optional<FadeProgress> fade;
};
