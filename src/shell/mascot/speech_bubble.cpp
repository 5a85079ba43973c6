/*
 * Builds a speech bubble and fits it to a line. `AddSpeechBubble` stores the placement's size as
 * limits; `FitTo` then measures the text, picks a width, and sizes first the label and then the
 * bubble around it.
 */
#include "shell/mascot/speech_bubble.h"

#include <algorithm>

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/typography.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 PADDING{56, 36};
constexpr float NARROWEST = 240;
constexpr float WIDTH_STEP = 32;

Anchors EdgeOf(SpeechBubbleOptions::Tail tail) {
    using enum SpeechBubbleOptions::Tail;
    return tail == Left ? Anchors::Left : tail == Right ? Anchors::Right : Anchors::Bottom;
}

}  // namespace

void SpeechBubble::FitTo(const std::string& line) {
    text->text = line;
    const auto cutsAWord = [&](float width) {
        text->object->size = {width, 0};
        return text->Overflows();
    };
    const float oneLine = text->PreferredSize().x + 1;
    float width = std::min(oneLine, widest - 2 * PADDING.x);
    while (cutsAWord(width)) width += WIDTH_STEP;
    const float height = text->PreferredHeight(width);

    // Lines of about the same length read better than a last one of a single word.
    if (width < oneLine) {
        // Half the one-line width is the floor, so only text of less than about two full lines
        // narrows: with `widest` 800, a `oneLine` of 1001 goes from 688 down to 528 at most, while
        // one of 2001 has a floor of 1000.5 and stays at 688.
        const float least = Typography::BreaksAnywhere() ? 0 : oneLine / 2;
        const auto holdsAllIn = [&](float narrower) {
            return narrower > least && text->PreferredHeight(narrower) == height && !cutsAWord(narrower);
        };
        while (holdsAllIn(width - WIDTH_STEP)) width -= WIDTH_STEP;
    }
    text->object->size = {width, height};
    object->size = glm::max(text->object->size + 2.0f * PADDING, Vec2(NARROWEST, lowest));
}

Ref<SpeechBubble> AddSpeechBubble(Ref<Object> parent, std::string name, Placement placement,
                                  const SpeechBubbleOptions& options) {
    const Anchors edge = EdgeOf(options.tail);
    placement.pivot = edge.min;
    Ref<Object> object = AddShape(parent, std::move(name), options.color, Measure::PANEL_RADIUS, placement)->object;
    // A square turned by 45 degrees with its centre on the edge, so half of it sticks out as a
    // point about 37 units long.
    AddShape(object, "Tail", options.color, 6,
             {.size = {52, 52}, .anchors = edge, .pivot = Vec2(0.5f), .rotation = 45});

    Ref<OpacityGroup> group = object->Add<OpacityGroup>();
    group->alpha = 0;
    group->blocksInput = false;

    TextStyle style = TypeStyle::Body.Sized(options.fontSize).Left().Top();
    style.minSize = 0;
    Ref<SpeechBubble> bubble = object->Add<SpeechBubble>();
    bubble->text = AddLabel(object, "Text", "", style, {.size = placement.size - 2.0f * PADDING});
    // `FitTo` overwrites the object's size, so the limits are kept apart; otherwise one short line
    // would narrow the later ones.
    bubble->widest = placement.size.x;
    bubble->lowest = placement.size.y;
    return bubble;
}
