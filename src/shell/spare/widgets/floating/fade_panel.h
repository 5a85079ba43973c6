#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"
#include "shell/spare/widgets/floating/fade_progress.h"

class OpacityGroup;

/// Fades in the panel on its object and then brings its heading and content; or takes all three away at once.
/// The lists go by the content's index, and may be shorter.
class FadePanel : public Component {
public:
    std::vector<Color> colors;
    float fadeTime = 1;
    /// Optional: has a label, and slides in from the left.
    Ref<Object> headingText;
    /// Keys.
    std::vector<std::string> headings;
    std::vector<Color> headingColors;
    /// Each has an opacity group.
    std::vector<Ref<Object>> subElements;
    float headingFadeTime = 1;

    /// The content on show, or −1.
    int currentIndex = -1;

    /// True shows it.
    void FadeState(bool state, int colorIndex);
    /// Goes the other way than the last fade.
    void Fade(int index);
    void UpdateText();

    void WhenStarted() override;
    void AfterFrame() override;

private:
    void SwitchContent();
    void StepPanel();
    void StepHeading();

    Color defaultColor;
    Color targetColor;
    /// The next or the running fade shows the panel, and the running slide the heading.
    bool fadeState = false;
    bool showText = false;
    Vec3 hiddenPosition;
    Vec3 shownPosition;
    /// Of the content on show.
    Ref<OpacityGroup> canvasGroup;
    /// None while they do not run.
    std::optional<FadeProgress> fade;
    std::optional<FadeProgress> slide;
};
