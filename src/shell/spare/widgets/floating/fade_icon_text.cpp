/*
 * Fades a caption's colour and its object's scale between hidden and shown. Fade picks the end
 * colour and starts the clock, and AfterFrame then sets both from the time that has passed. At the
 * end fadeState turns round for the next Fade; a call before that runs the same direction again
 * from its start.
 */
#include "shell/spare/widgets/floating/fade_icon_text.h"

#include "engine/canvas/label.h"

void FadeIconText::WhenStarted() {
    auto caption = Get<Label>();
    fadeState = caption->color.a == 0;
    defaultColor = fadeState ? caption->color.WithAlpha(1) : caption->color;
    defaultScale = object->scale;
    if (fadeState) caption->SetEnabled(false);
}

void FadeIconText::FadeState(bool state, int colorIndex) {
    fadeState = state;
    Fade(colorIndex);
}

void FadeIconText::Fade(int index) {
    targetColor = index >= 0 && index < std::ssize(colors) ? colors[index] : defaultColor;
    Get<Label>()->SetEnabled(true);
    doText = false;
    fade.emplace();
}

void FadeIconText::AfterFrame() {
    if (!fade) return;
    const bool comesLate = fadeInAfterLerp && !fadeState;
    if (comesLate && !doText) {
        doText = fade->IsOver(lerpTime);
        // The clock starts again here, or the fade would begin with the wait already counted.
        if (doText) fade.emplace();
        return;
    }
    auto shownAfter = [&](float seconds) { return fadeState ? 1 - fade->Eased(seconds) : fade->Eased(seconds); };
    auto caption = Get<Label>();
    caption->color = Lerp(defaultColor.WithAlpha(0), targetColor, shownAfter(fadeTime));
    object->scale = Lerp(lerpScale, defaultScale, shownAfter(comesLate ? lerpTime : fadeTime));
    if (!fade->IsOver(fadeTime)) return;

    fade.reset();
    caption->SetEnabled(!fadeState);
    fadeState = !fadeState;
}
