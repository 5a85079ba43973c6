/*
 * Fades a banner in and out and runs the countdown with its wait for a tap. The calls that bring
 * it in or send it off set a target and a start time, and EveryFrame() moves the opacity there.
 * StartCountdown() runs the prompt, then three counts of a second, then the fade out. A pause
 * hides the banner without ending any of this, and done is set once a fade out has arrived.
 */
#include "gameframework/intro/countdown_banner.h"

#include <cmath>
#include <utility>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"

namespace {

constexpr int COUNT_FROM = 3;
constexpr float COUNT_FONT_SIZE = 120;
constexpr float PULSES_PER_FRAME = 0.03f;
/// The prompt may have come with the first tap of two. After so long it takes every tap.
constexpr float WARY_SECONDS = 1;
/// A fade that is this near its end has arrived.
constexpr float SNAP = 0.005f;

}  // namespace

void CountdownBanner::WhenCreated() {
    myCanvasGroup = Get<OpacityGroup>();
    myCanvasGroup->alpha = 0;
    myCanvasGroup->blocksInput = false;
    bandPlace = band->at;
}

void CountdownBanner::HangBandAt(Vec3 worldPlace, float scale) {
    // The band's own place is not noted here but in WhenCreated(), so repeated calls do not lose
    // it.
    band->at = Vec2(object->FromWorld(worldPlace));
    band->SetScale(scale);
}

void CountdownBanner::TakeBandBack() {
    band->at = bandPlace;
    band->SetScale(1);
}

// Leaves the opacity as it is, so a text that follows another does not blink. FadeIn() hides the
// banner first and so starts from nothing.
void CountdownBanner::BringIn() {
    object->Show();
    done = false;
    targetAlpha = 1;
    startTime = Clock::Now();
    myCanvasGroup->blocksInput = blockRaycast;
}

void CountdownBanner::FadeIn() {
    BringIn();
    Hide();
}

void CountdownBanner::FadeOut() {
    targetAlpha = 0;
    startTime = Clock::Now();
}

void CountdownBanner::Show() { myCanvasGroup->alpha = 1; }

void CountdownBanner::Hide() { myCanvasGroup->alpha = 0; }

void CountdownBanner::EveryFrame() {
    bool paused = Clock::TimeScale() == 0;
    if (!paused && myCanvasGroup->alpha != targetAlpha) Fade();
    // A pause hides the banner but leaves currentAlpha alone. Afterwards that value brings back a
    // half-finished fade out, so that Fade() can complete it and set done.
    if (!done) myCanvasGroup->alpha = paused ? 0 : currentAlpha;
}

void CountdownBanner::Fade() {
    // Each step starts from the present opacity, not from the one at the start. Halfway through
    // fadeTime, a single frame covers half of what is left.
    currentAlpha = Lerp(myCanvasGroup->alpha, targetAlpha, SmoothStep((Clock::Now() - startTime) / fadeTime));
    if (std::abs(currentAlpha - targetAlpha) < SNAP) currentAlpha = targetAlpha;
    myCanvasGroup->alpha = currentAlpha;
    // Touches are released at the end of a fade out, not at its start. A fade in that has arrived
    // leaves here.
    if (targetAlpha > 0 || currentAlpha > 0) return;
    myCanvasGroup->blocksInput = false;
    done = true;
}

void CountdownBanner::StartCountdown(bool b_ignore) {
    FadeIn();
    StartRoutine(Countdown(b_ignore));
}

Routine CountdownBanner::Countdown(bool b_ignore) {
    if (!b_disableReady && !b_ignore) {
        // Where the game is touched through the banner, the way to the rules in its band still takes its tap.
        if (helpButton && helpButton->object->IsActive()) myCanvasGroup->blocksInput = true;
        // With blockRaycast off, the cover's own picture lets touches through although the group
        // takes input, which leaves the button in reach.
        Get<Picture>()->takesTouches = blockRaycast;
        isPrompting = true;
        Run prompt = StartRoutine(PromptForTap());
        co_await prompt;
        isPrompting = false;
        myCanvasGroup->blocksInput = blockRaycast;
    }
    // The pulse can stop at any strength, so the prompt is cleared here.
    if (tapText) tapText->alpha = 0;
    if (helpButton) helpButton->object->Hide();
    for (int count = COUNT_FROM; count > 0; --count) {
        if (!b_ignore) {
            PlaySound(clipCountdown);
            countdownText->fontSize = COUNT_FONT_SIZE;
            countdownText->text = std::to_string(count);
        }
        co_await Seconds(1);
    }
    // Emptied first, so that the last "1" does not linger through the fade.
    countdownText->text.clear();
    FadeOut();
}

Routine CountdownBanner::PromptForTap() {
    float standingSeconds = 0;
    for (float phase = PULSES_PER_FRAME; !IsTapped(standingSeconds); phase += PULSES_PER_FRAME) {
        // A pause sets the time back to 0, so the prompt is wary again for a second after it.
        standingSeconds = Clock::TimeScale() > 0 ? standingSeconds + Clock::FrameTime() : 0;
        // Brings the sine from -1..1 to 0..1. At 0.03 a frame, one pulse takes about 33 frames.
        if (tapText) tapText->alpha = std::sin(2 * PI * phase) / 2 + 0.5f;
        co_await NextFrame();
    }
}

bool CountdownBanner::IsTapped(float standingSeconds) const {
    const bool pressed = standingSeconds < WARY_SECONDS ? Input::FingerPressed() : Input::FingerCameDown();
    // A press during a pause is meant for the pause panel.
    return pressed && Clock::TimeScale() > 0 && !(helpButton && helpButton->IsPressed());
}

Routine CountdownBanner::CustomBanner(std::string Text, float time, int FontSize) {
    BringIn();
    countdownText->text = std::move(Text);
    countdownText->fontSize = static_cast<float>(FontSize);
    if (time <= 0) co_return;
    // The fade is part of the time: 2 s with a fade of 0.5 s wait for 1.5 s.
    co_await Seconds(time - fadeTime);
    FadeOut();
}

void CountdownBanner::GameOver() {
    FadeIn();
    // Without a text handler there is nothing to look the key up in, so the English words stand
    // in.
    countdownText->text = TextHandler::instance ? Localized("Game_Over") : "Game Over";
    PlaySound(clipGameOver);
}

void CountdownBanner::PlaySound(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>(), clip, false);
}
