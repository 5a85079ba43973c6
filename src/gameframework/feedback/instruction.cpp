/*
 * Shows a line of text on a pill that fits itself to it. `Ask` and `Keep` both end in `Say`, which
 * changes the text, fades the pill in and measures it. The size is worked out again after each
 * frame, so it follows a change of the parent's width too.
 */
#include "gameframework/feedback/instruction.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

constexpr Vec2 LINE_PADDING{40, 12};

/// A parent that only groups things has no width to go by.
float WidthAround(Ref<Object> pill) {
    // Goes up until something has a width, or to the topmost object if nothing has.
    Ref<Object> parent = pill->Parent();
    while (parent->MeasuredSize().x <= 0 && parent->Parent()) parent = parent->Parent();
    return parent->MeasuredSize().x;
}

}  // namespace

void Instruction::Ask(const std::string& key) { Say(Localized(key)); }

bool Instruction::Asks(const std::string& key) const { return label->text == Localized(key); }

void Instruction::Say(const std::string& text) {
    // A new text starts from nothing, while the same text again keeps its present opacity and
    // doesn't blink.
    if (label->text != text) Get<OpacityGroup>()->alpha = 0;
    label->text = text;
    Tween::Fade(object, 1, fadeSeconds);
    // Sizes the pill at once, so that the new text isn't shown on the old one's size.
    AfterFrame();
}

void Instruction::Keep(const std::string& text) {
    if (label->text != text) Say(text);
}

// Only the opacity goes. The text stays, so `Asks` still holds for it, and `Keep` takes the same
// text as unchanged.
void Instruction::Clear() { Tween::Fade(object, 0, fadeSeconds); }

void Instruction::Nudge() {
    object->SetScale(1.15f);
    Tween::Scale(object, 1, 0.4f);
}

void Instruction::AfterFrame() {
    // With `widest` at 600 the text gets at most 520, since the padding takes 40 on each side. A
    // longer text is wrapped there, and the height then follows from that width.
    const float room = widest > 0 ? widest : WidthAround(object) - 2 * Measure::MARGIN;
    const float width = std::min(label->PreferredSize().x + 2, room - 2 * LINE_PADDING.x);
    object->size = Vec2(width, label->PreferredHeight(width)) + 2.0f * LINE_PADDING;
    // A single line of small text still gets the full height, which the corner radius of half of
    // it counts on.
    object->size.y = std::max(object->size.y, HEIGHT);
}

Ref<Instruction> AddInstruction(Ref<Object> parent, const Placement& placement) {
    auto pill = AddShape(parent, "Instruction", Palette::Deep, Instruction::HEIGHT / 2, placement)->object;
    pill->Add<OpacityGroup>()->alpha = 0;
    auto instruction = pill->Add<Instruction>();
    instruction->label = AddValue(pill, "Text", "", TypeStyle::Body.Sized(40).In(Palette::White).Spaced(1.3f),
                                  Filling({.left = LINE_PADDING.x, .right = LINE_PADDING.x}));
    return instruction;
}
