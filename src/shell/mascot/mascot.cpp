/*
 * Runs the speech, movement and gestures of a figure as routines that advance frame by frame.
 * `Say` prepares the bubble and starts `DisplayText`, whose flag `waitingToType` makes
 * `EveryFrame` move the mouth. Only one typing routine may run at a time, so whatever ends or
 * replaces a line goes through `ResetSpeech`. Gestures only set switches on the animators, and
 * blinking loops on its own.
 */
#include "shell/mascot/mascot.h"

#include "engine/animation/animator.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/mascot/mascot_figure.h"
#include "shell/mascot/speech_bubble.h"
#include "shell/mascot/speech_line.h"

namespace {

/// A waypoint counts as reached from this near.
constexpr float WAYPOINT_REACH = 5;
constexpr int FRAMES_PER_SYLLABLE = 4;

}  // namespace

void Mascot::WhenCreated() {
    if (!speech1) return;
    if (Ref<Object> text = speech1->Find("Text")) speechText = text->Get<Label>();
    if (speechText) speechText->text.clear();
    SetBubbleAlpha(0);
}

void Mascot::WhenShown() {
    Express(MascotAction::L_DOWN);
    // The figure can be shown repeatedly; without the stop a second loop could blink alongside the
    // first.
    StopRoutines<&Mascot::Blink>();
    StartRoutine(Blink());
}

void Mascot::EveryFrame() {
    // While typing, the mouth is open in frames 0 to 3, closed in 4 to 7, open again from 8.
    const bool open = waitingToType && Clock::FrameNumber() / FRAMES_PER_SYLLABLE % 2 == 0;
    mouth->image = MascotLayer(open ? "mouth_open" : "mouth_closed");
}

void Mascot::Say(const std::string& text) {
    if (!speechText) return;
    // An earlier line must stop first, or two routines would write to the same label in turn.
    ResetSpeech();
    const SpeechLine line(text);
    // Fitted to the whole line at once, so the bubble needn't grow with each character.
    if (Ref<SpeechBubble> bubble = speech1->Get<SpeechBubble>()) bubble->FitTo(line.Whole());
    speechText->text = line.First(0);
    SetBubbleAlpha(1);
    typing = StartRoutine(DisplayText(text));
}

// Takes the text by value, because the routine goes on after the caller's string may be gone.
Routine Mascot::DisplayText(std::string text) {
    const SpeechLine line(text);
    waitingToType = true;
    co_await EndOfFrame();
    // Runs up to and including the length, so that the last step shows the whole line; an empty
    // line ends at once.
    for (int typed = 1; typed <= line.Length(); ++typed) {
        speechText->text = line.First(typed);
        co_await EndOfFrame();
    }
    waitingToType = false;
}

void Mascot::ResetSpeech() {
    typing.Stop();
    // A stopped routine doesn't reach its own last line, so the flag is cleared here, or the mouth
    // would keep moving.
    waitingToType = false;
}

void Mascot::ResetMascotSpeech() {
    ResetSpeech();
    SetBubbleAlpha(0);
}

void Mascot::Stop() {
    ResetMascotSpeech();
    if (speechText) speechText->text.clear();
}

// Doesn't stop a line in progress: `DisplayText` looks up `speechText` at each step and would go
// on in the new label. `tmpText` must not be null.
void Mascot::ChangeSpeechBubble(Ref<Object> tmpSpeechBubble, Ref<Label> tmpText) {
    speech1 = tmpSpeechBubble;
    speechText = tmpText;
    speechText->text.clear();
}

void Mascot::ChangeSpeech(Ref<Object> bubble, Ref<Label> text) {
    // The old bubble has to be silenced and hidden while `speech1` still refers to it.
    TurnBubbleSpeech(false);
    ChangeSpeechBubble(bubble, text);
    TurnBubbleSpeech(true);
}

void Mascot::TurnBubbleSpeech(bool on) {
    ResetMascotSpeech();
    if (speech1) speech1->SetActive(on);
}

void Mascot::SetBubbleAlpha(float alpha) {
    if (speech1) speech1->Get<OpacityGroup>()->alpha = alpha;
}

Routine Mascot::MovePosition(Vec3 currentPos, Vec3 targetPos, float timeTaken, bool local) {
    // Time is added before the move, so the last step is at or past the full time: with 1 second
    // and frames of 0.4 the steps are 0.4, 0.8 and 1.2. With a time of 0 nothing moves at all.
    for (float elapsed = 0; elapsed < timeTaken;) {
        elapsed += Clock::RealFrameTime();
        MoveTo(Lerp(currentPos, targetPos, SmoothStep(elapsed / timeTaken)), local);
        co_await NextFrame();
    }
}

// Each leg gets a share of the time by its length: legs of 30 and 10 units in 4 seconds take 3 and
// 1. Without waypoints the routine ends at once.
Routine Mascot::MovePosition(Vec3 startPos, std::vector<Vec3> targetspos, float totalTime, bool local) {
    auto startOf = [&](size_t leg) { return leg == 0 ? startPos : targetspos[leg - 1]; };
    auto lengthOf = [&](size_t leg) { return glm::length(targetspos[leg] - startOf(leg)); };
    float totalLength = 0;
    for (size_t leg = 0; leg < targetspos.size(); ++leg) totalLength += lengthOf(leg);

    const float end = Clock::Now() + totalTime;
    float legStart = Clock::Now();
    for (size_t leg = 0; leg < targetspos.size() && Clock::Now() < end;) {
        const float duration = totalTime * Ratio(lengthOf(leg), totalLength);
        const Vec3 position = Lerp(startOf(leg), targetspos[leg], SmoothStep(Ratio(Clock::Now() - legStart, duration)));
        MoveTo(position, local);
        // The next leg begins a little before the waypoint, as easing slows down near it. The last
        // leg has no successor and holds until the time is up.
        if (glm::length(targetspos[leg] - position) < WAYPOINT_REACH && leg + 1 < targetspos.size()) {
            ++leg;
            legStart = Clock::Now();
        }
        co_await NextFrame();
    }
}

Routine Mascot::MoveScale(Vec3 currentScale, Vec3 targetScale, float timeTaken) {
    for (float elapsed = 0; elapsed < timeTaken;) {
        elapsed += Clock::RealFrameTime();
        object->scale = Lerp(currentScale, targetScale, elapsed / timeTaken);
        co_await NextFrame();
    }
}

void Mascot::MoveTo(Vec3 position, bool local) {
    if (local) {
        object->SetLocalPosition(position);
    } else {
        object->SetWorldPosition(position);
    }
}

void Mascot::Express(MascotAction action) {
    using enum MascotAction;
    // Both directions of a part share one switch, so one gesture undoes the other. An action for
    // another part leaves this switch as it is.
    if (action == L_DOWN || action == L_UP) mascotLeftCtrl->SetBool("moveD", action == L_DOWN);
    if (action == R_DOWN || action == R_UP) mascotRightCtrl->SetBool("moveD", action == R_DOWN);
    if (action == B_WAVE_R || action == B_WAVE_L) mascotBottomCtrl->SetBool("waveR", action == B_WAVE_R);
    if (action == T_WAVE_R || action == T_WAVE_L) mascotTopCtrl->SetBool("waveL", action == T_WAVE_L);
}

Routine Mascot::DoExpression(MascotAction action) {
    Express(action);
    co_await NextFrame();
}

Routine Mascot::Blink() {
    // Never ends by itself; `WhenShown` stops the old loop before starting a new one.
    while (true) {
        // The random pause keeps the blinking from looking mechanical; the eyes then stay in the
        // blink state for a tenth of a second.
        co_await PauseFor(Chance::Between(3.0f, 5.0f));
        mascotExpressionCtrl->SetBool("blink", true);
        co_await PauseFor(0.1f);
        mascotExpressionCtrl->SetBool("blink", false);
    }
}
