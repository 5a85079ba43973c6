/*
 * Fades a panel in and then slides in its heading while its content gains alpha, or takes them
 * away together. Fade sets colour, text and content for an index and starts the clocks; AfterFrame
 * steps the panel first and the heading after it. When a showing is over, StepPanel starts the
 * slide and turns fadeState round, so the slide goes by showText, which keeps the direction.
 */
#include "shell/spare/widgets/floating/fade_panel.h"

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "shell/localization/text_handler.h"

namespace {

template <class T>
T EntryOr(const std::vector<T>& list, int index, T fallback = {}) {
    return index >= 0 && index < std::ssize(list) ? list[index] : fallback;
}

}  // namespace

void FadePanel::WhenStarted() {
    auto panel = Get<Picture>();
    fadeState = panel->color.a == 0;
    defaultColor = fadeState ? panel->color.WithAlpha(1) : panel->color;
    if (fadeState) panel->SetEnabled(false);
    if (!headingText) return;
    headingText->Get<Label>()->text.clear();
    shownPosition = headingText->LocalPosition();
    hiddenPosition = {-headingText->MeasuredSize().x, shownPosition.y, 0};
    headingText->SetLocalPosition(hiddenPosition);
}

void FadePanel::FadeState(bool state, int colorIndex) {
    fadeState = state;
    Fade(colorIndex);
}

void FadePanel::Fade(int index) {
    currentIndex = index;
    targetColor = EntryOr(colors, index, defaultColor);
    UpdateText();
    SwitchContent();
    Get<Picture>()->SetEnabled(true);
    showText = fadeState;
    fade.emplace();
    // For hiding, the copy gives both clocks one start. For showing, the slide waits for
    // StepPanel: with both times at 1, showing takes two seconds and hiding one.
    slide = showText ? std::nullopt : fade;
}

void FadePanel::UpdateText() {
    const std::string key = EntryOr(headings, currentIndex);
    // Without a heading for the index the label keeps its old text.
    if (!headingText || key.empty()) return;
    auto heading = headingText->Get<Label>();
    heading->text = Localized(key);
    heading->weight = TextHandler::GetLocalizedFont(FontType::Normal);
    heading->color = EntryOr(headingColors, currentIndex, heading->color);
}

// Touches only the entry at currentIndex, so a hiding Fade needs the index of the content on show.
void FadePanel::SwitchContent() {
    canvasGroup = nullptr;
    if (auto content = EntryOr(subElements, currentIndex)) {
        auto group = content->Get<OpacityGroup>();
        group->alpha = 0;
        group->interactable = group->blocksInput = fadeState;
        content->SetActive(fadeState);
        if (fadeState) canvasGroup = group;
    }
    if (!fadeState) currentIndex = -1;
}

void FadePanel::AfterFrame() {
    if (fade) StepPanel();
    if (slide) StepHeading();
}

void FadePanel::StepPanel() {
    auto panel = Get<Picture>();
    panel->color = Lerp(Color::Clear, targetColor, fadeState ? fade->Eased(fadeTime) : 1 - fade->Eased(fadeTime));
    if (!fade->IsOver(fadeTime)) return;
    fade.reset();
    panel->SetEnabled(fadeState);
    if (fadeState) slide.emplace();
    fadeState = !fadeState;
}

void FadePanel::StepHeading() {
    const float shown = showText ? slide->Eased(headingFadeTime) : 1 - slide->Eased(headingFadeTime);
    if (headingText) headingText->SetLocalPosition(Lerp(hiddenPosition, shownPosition, shown));
    if (canvasGroup) canvasGroup->alpha = shown;
    if (slide->IsOver(headingFadeTime)) slide.reset();
}
