/*
 * Shows the state of the editor through the label and three bars for selection, caret and
 * composition. The bars are children of the label, so they scroll along with it and are placed in
 * its own units. After each frame the text is set first, as the places of the caret are measured
 * from it; then the label is scrolled and the bars are laid out.
 */
#include <algorithm>

#include "engine/canvas/camera.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/input_field.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/strings.h"

namespace {

constexpr char32_t MASK = U'•';
constexpr float CARET_WIDTH = 3;
constexpr float UNDERLINE = 2;
constexpr float BLINK_PERIOD = 1;

// The pivot in the lower left corner is what lets `Cover` use `min` as the bar's position.
Ref<Object> AddBar(Ref<Object> parent, std::string name, Color color) {
    auto bar = AddBox(parent, std::move(name), color, 0, {.pivot = Vec2(0, 0), .active = false});
    bar->takesTouches = false;
    return bar->object;
}

void Cover(Ref<Object> bar, Vec2 min, Vec2 max) {
    bar->size = max - min;
    bar->SetLocalPosition({min, 0});
}

}  // namespace

void InputField::WhenCreated() {
    if (!label) return;
    label->wrap = false;
    // Mark-up that someone types is shown as it was written.
    label->richText = false;
    Ref<Object> window = label->object->Parent();
    if (!window->Get<Clip>()) window->Add<Clip>();
    selectionBar = AddBar(label->object, "Selection", selectionColor);
    caretBar = AddBar(label->object, "Caret", label->color);
    compositionBar = AddBar(label->object, "Composition", label->color);
}

void InputField::WhenShown() { ShowText(); }

void InputField::AfterFrame() {
    ShowText();
    if (!caretBar) return;
    ScrollToCaret();
    ShowCaret();
}

void InputField::ShowText() {
    LoadEditor();
    if (placeholder) placeholder->SetActive(text.empty());
    if (!label) return;
    // One dot for each character, not each byte, so places in the label and in the editor match.
    label->text = content == Content::Masked ? Strings::FromCodePoints(std::u32string(editor.text.size(), MASK)) : text;
}

void InputField::ScrollToCaret() {
    Rect window = label->object->Bounds();
    // The scrolls that bring a place to the window's left edge and to its right one.
    auto toLeft = [&](int place) { return label->CaretAt(place).min.x - window.min.x; };
    auto toRight = [&](int place) { return label->CaretAt(place).min.x + CARET_WIDTH - window.max.x; };

    float start = toLeft(0);
    float end = toRight(editor.Length());
    // Scrolls no further than needed. In a window from 0 to 100, a caret at 250 needs a scroll of
    // 153; when it then goes back to 200 nothing moves, and at 120 the scroll drops to 120.
    float wanted = IsSelected() ? std::max(toRight(editor.caret), std::min(scroll, toLeft(editor.caret))) : start;
    // A text that fits the window isn't scrolled; a longer one leaves no gap at either end.
    wanted = start < end ? std::clamp(wanted, start, end) : 0;
    // Moves by the difference, so a place the label was given otherwise is kept.
    label->object->at.x += scroll - wanted;
    scroll = wanted;
}

void InputField::ShowCaret() {
    // Visible in the first half of each period, which input starts anew.
    bool blinksOn = Repeat(Clock::RealNow() - blinkStart, BLINK_PERIOD) < BLINK_PERIOD / 2;
    bool hasSelection = editor.anchor != editor.caret;
    caretBar->SetActive(IsSelected() && !hasSelection && blinksOn);
    selectionBar->SetActive(IsSelected() && hasSelection);
    compositionBar->SetActive(editor.composed > 0);
    if (!IsSelected()) return;

    Rect first = label->CaretAt(editor.SelectionStart());
    Cover(caretBar, first.min, first.max + Vec2(CARET_WIDTH, 0));
    Cover(selectionBar, first.min, label->CaretAt(editor.SelectionEnd()).max);
    Cover(compositionBar, label->CaretAt(editor.caret - editor.composed).min, first.min + Vec2(0, UNDERLINE));
}

Rect InputField::CaretOnScreen() const {
    if (!label) return {};
    const Rect caret = label->CaretAt(editor.caret);
    auto toPixels = [&](Vec2 point) { return Camera::Main()->WorldToScreen(label->object->ToWorld({point, 0})); };
    return {toPixels(caret.min), toPixels(caret.max)};
}
