/*
 * Plays two endless animations for one language, started together by ShowFor. Glow brightens the
 * bar, waits for TapTwice to finish, then fades bar and hand; Pulse swells and shrinks the picture
 * on its own beat. Hide stops them wherever they are and puts scales, ripples and bars back to
 * rest, which is why ShowFor begins with it.
 */
#include "shell/settings/language/language_hint.h"

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

namespace {

constexpr float BAR_ALPHA = 0.6f;
/// How much faster than the bar the hand fades.
constexpr float HAND_FADE_PACE = 3.2f;
constexpr float PRESSED_SCALE = 0.9f;
constexpr float PRESS_RATE = 0.7f;
constexpr float RIPPLE_RATE = 3;
constexpr float PULSE_SCALE = 1.1f;
constexpr float PULSE_RATE = 0.3f;

}  // namespace

void LanguageHint::ShowFor(int language) {
    Hide();
    StartRoutine(Glow(animBar.at(language)));
    StartRoutine(Pulse(flag.at(language)));
}

void LanguageHint::Hide() {
    StopAllRoutines();
    animHand->object->Hide();
    animHand->object->SetScale(1);
    animBtmRipple->fillAmount = animTopRipple->fillAmount = 0;
    for (const auto& bar : animBar) bar->color.a = 0;
    for (const auto& picture : flag) picture->SetScale(1);
}

Routine LanguageHint::Glow(Ref<Picture> bar) {
    // With both fields at 1.5 this is 1.5 a second, so the bar takes about 0.67 seconds to
    // brighten and as long to fade.
    const float rate = f_Speed * f_Speed / f_BarAnimTime;
    while (true) {
        for (float t = 0; t < 1;) {
            t += rate * Clock::FrameTime();
            bar->color.a = Lerp(0, BAR_ALPHA, t);
            co_await NextFrame();
        }
        co_await Seconds(0.2f);
        Run taps = StartRoutine(TapTwice());
        co_await taps;
        for (float t = 0; t < 1;) {
            t += rate * Clock::FrameTime();
            bar->color.a = Lerp(BAR_ALPHA, 0, t);
            // Reaches 0 at t = 0.3125, so the hand is gone within the first third of the bar's
            // fade.
            animCG->alpha = Lerp(1, 0, HAND_FADE_PACE * t);
            co_await NextFrame();
        }
        animHand->object->Hide();
        co_await Seconds(0.5f);
    }
}

Routine LanguageHint::TapTwice() {
    animHand->object->Show();
    // From the second round on, the ripples still stand full from the last one.
    animBtmRipple->fillAmount = animTopRipple->fillAmount = 0;
    animCG->alpha = 1;
    for (int tap = 0; tap < 2; ++tap) {
        Run press = StartRoutine(ScaleTo(animHand->object, PRESSED_SCALE, PRESS_RATE * f_Speed));
        co_await press;
        Run lift = StartRoutine(ScaleTo(animHand->object, 1, PRESS_RATE * f_Speed));
        co_await lift;
        // The first tap fills animBtmRipple and the second animTopRipple; at 3 * 1.5 a second one
        // takes about 0.22 seconds.
        for (auto ripple = tap == 0 ? animBtmRipple : animTopRipple; ripple->fillAmount < 1;) {
            ripple->fillAmount = MoveTowards(ripple->fillAmount, 1, RIPPLE_RATE * f_Speed * Clock::FrameTime());
            co_await NextFrame();
        }
    }
    co_await Seconds(0.7f);
}

Routine LanguageHint::Pulse(Ref<Object> picture) {
    while (true) {
        Run swell = StartRoutine(ScaleTo(picture, PULSE_SCALE, PULSE_RATE));
        co_await swell;
        Run shrink = StartRoutine(ScaleTo(picture, 1, PULSE_RATE));
        co_await shrink;
        co_await Seconds(1);
    }
}

Routine LanguageHint::ScaleTo(Ref<Object> what, float scale, float rate) {
    // The exact comparison can end the loop because MoveTowards stops on its target instead of
    // passing it.
    while (what->scale.x != scale) {
        what->SetScale(MoveTowards(what->scale.x, scale, rate * Clock::FrameTime()));
        co_await NextFrame();
    }
}
