/*
 * Speeds up the game clock after a tap while the sign is shown, and sets it back when the sign is
 * hidden.
 */
#include "games/decision/calendro/board/fast_forward.h"

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "shell/kit/kit.h"

namespace {

constexpr float SPEED = 5;
/// The second tap of a double one is not meant for it.
constexpr float DEAF_SECONDS = 0.5f;

}  // namespace

void FastForward::WhenShown() { shownAt = Clock::Now(); }

void FastForward::EveryFrame() {
    // At any other scale the clock is already fast or under someone else's control, so a tap
    // changes nothing.
    const bool runs = Clock::TimeScale() == 1;
    if (runs && Input::PointerPressed() && Clock::Now() - shownAt > DEAF_SECONDS) Clock::SetTimeScale(SPEED);
}

void FastForward::WhenHidden() {
    // Resets no scale but its own, so one that was set elsewhere in the meantime survives.
    if (Clock::TimeScale() == SPEED) Clock::SetTimeScale(1);
}

Ref<FastForward> AddFastForward(Ref<Object> playArea) {
    auto sign = AddShape(playArea, "FastForward", Palette::White, Picture::ROUND,
                         {.at = {-32, 32}, .size = {88, 88}, .anchors = Anchors::BottomRight, .active = false})
                    ->object;
    sign->Add<OpacityGroup>();
    // Invisible while taps are still ignored, then faded in by 0.8 seconds.
    sign->Add<Animator>()->AddState("Appear", {.tracks = {Track::Alpha({{0, 0}, {DEAF_SECONDS, 0}, {0.8f, 1}})}});
    for (const float x : {-13.0f, 13.0f}) AddIcon(sign, "Icon", "chevron_right", Palette::BaseDark, {.at = {x, 0}});
    return sign->Add<FastForward>();
}
