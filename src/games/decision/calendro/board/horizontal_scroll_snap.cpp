#include "games/decision/calendro/board/horizontal_scroll_snap.h"

#include <algorithm>

#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

namespace {

/// A flick carries on for so long.
constexpr float FLICK_SECONDS = 0.2f;
constexpr float SETTLING_RATE = 12;

}  // namespace

void HorizontalScrollSnap::Rewind() {
    scaleFunc.Init();
    view->content->at.x = 0;
}

void HorizontalScrollSnap::GoTo(int page) {
    page = std::clamp(page, 0, static_cast<int>(scaleFunc.elementList.size()) - 1);
    if (page == scaleFunc.c_Index) return;
    scaleFunc.UpdateUI(page, true);
    pageChanged();
}

void HorizontalScrollSnap::FollowFinger() { GoTo(PageAt(view->content->at.x)); }

void HorizontalScrollSnap::Release() {
    GoTo(PageAt(view->content->at.x + view->velocity.x * FLICK_SECONDS));
    view->StopMovement();
}

void HorizontalScrollSnap::EveryFrame() {
    if (view->IsDragging()) return;
    float& x = view->content->at.x;
    x = Lerp(x, -pitch * static_cast<float>(scaleFunc.c_Index), SETTLING_RATE * Clock::FrameTime());
}

int HorizontalScrollSnap::PageAt(float x) const { return RoundToEven(-x / pitch); }
