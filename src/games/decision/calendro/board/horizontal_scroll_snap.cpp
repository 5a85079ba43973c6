/*
 * Keeps one label of a strip chosen and slides the pill to it. Taps, drags, steps and resting
 * fingers end in GoTo, which announces a change; Rewind goes past it and stays silent.
 */
#include "games/decision/calendro/board/horizontal_scroll_snap.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/tween.h"
#include "engine/canvas/canvas.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"

namespace {

constexpr float REST_SECONDS = 1;
/// How far a resting finger moves at most.
constexpr float TREMBLE = 30;

}  // namespace

void HorizontalScrollSnap::Rewind() {
    scaleFunc.Init();
    SlidePill();
}

void HorizontalScrollSnap::GoTo(int page) {
    // Needs at least one label, or the upper bound would fall below the lower.
    page = std::clamp(page, 0, static_cast<int>(scaleFunc.elementList.size()) - 1);
    if (page == scaleFunc.c_Index) return;
    scaleFunc.UpdateUI(page, true);
    SlidePill();
    pageChanged();
}

void HorizontalScrollSnap::Follow(const Pointer& pointer) {
    const float middle = static_cast<float>(scaleFunc.elementList.size()) / 2;
    // Measured from the strip's middle: with twelve labels and a pitch of 114, x = -300 gives
    // -2.63 + 6 = 3.37, so page 3.
    GoTo(static_cast<int>(std::floor(pointer.PositionIn(object).x / pitch + middle)));
}

void HorizontalScrollSnap::HoldOver(int page, const Pointer& pointer) {
    if (pointer.held) StartRoutine(GoToHeld(page));
}

Routine HorizontalScrollSnap::GoToHeld(int page) {
    Vec2 rest = Input::PointerPosition();
    for (float held = 0; held < REST_SECONDS; held += Clock::FrameTime()) {
        co_await NextFrame();
        // Compared with the last resting place, not the last frame, so slow creeping adds up and
        // restarts the second too. The limit is scaled because pointer positions are in pixels.
        if (glm::distance(Input::PointerPosition(), rest) <= TREMBLE * Canvas::PixelsPerUnit()) continue;
        rest = Input::PointerPosition();
        held = 0;
    }
    GoTo(page);
}

void HorizontalScrollSnap::SlidePill() {
    Tween::Move(pill, scaleFunc.elementList[scaleFunc.c_Index]->object->at, 0.15f);
}
