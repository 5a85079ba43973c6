/*
 * Types a line into a bubble that stays on the board, and lets a tap finish it. The skip button
 * doubles as the sign that typing may go on: a tap hides it, the loop ends, and the whole text is
 * put in.
 */
#include "games/memory/namora/stage/person_speech.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "shell/kit/kit.h"
#include "shell/mascot/speech_bubble.h"
#include "shell/mascot/speech_line.h"

namespace {

constexpr SpeechLine::Emphases ITEM_COLOURS{"#0B3AC8", "#C8225F", "#22883A"};
constexpr float REPLY_SECONDS = 2;

}  // namespace

Routine PersonSpeech::DisplayText(std::string text, float x) {
    const SpeechLine line(text, ITEM_COLOURS);
    bubble->FitTo(line.Whole());
    // The bubble stops near the edge and its tail goes the rest of the way to `x`. With a reach of
    // 800 and a width of 600 the room is 500, so for x = 620 the bubble stands at 500 and the tail
    // at 120.
    const float room = reach - object->size.x / 2;
    object->at.x = std::clamp(x, -room, room);
    object->Find("Tail")->at.x = x - object->at.x;
    Tween::Fade(object, 1, 0.1f);

    skipButton->Show();
    for (int typed = 1; typed < line.Length() && skipButton->IsActive(); typed += 2) {
        bubble->text->text = line.First(typed);
        co_await NextFrame();
    }
    bubble->text->text = line.Whole();
    skipButton->Hide();
}

void PersonSpeech::Reply(const std::string& text, float x) {
    // Ends the earlier hiding timer too, which would close the new reply too soon. The two seconds
    // run from the start of the typing.
    StopAllRoutines();
    StartRoutine(DisplayText(text, x));
    StartRoutine(DelayHideSpeech(REPLY_SECONDS));
}

void PersonSpeech::Hush() { Tween::Fade(object, 0, 0.2f); }

Routine PersonSpeech::DelayHideSpeech(float duration) {
    co_await Seconds(duration);
    Hush();
}

Ref<PersonSpeech> AddPersonSpeech(Ref<Object> board, float height) {
    auto bubble = AddSpeechBubble(board, "Speech", {.at = {0, height}, .size = {1240, 0}},
                                  {.tail = SpeechBubbleOptions::Tail::Down, .color = Palette::White, .fontSize = 40});
    auto speech = bubble->object->Add<PersonSpeech>();
    speech->bubble = bubble;
    speech->reach = board->size.x / 2 - Measure::GAP;
    bubble->Get<OpacityGroup>()->blocksInput = true;
    speech->skipButton = AddWash(bubble->object, "SkipButton", Color::Clear)->object;
    speech->skipButton->Hide();
    speech->skipButton->Add<Button>()->clicked += {speech, &PersonSpeech::SkipButton};
    return speech;
}
