#include "games/decision/calendro/board/horizontal_scroll_snap.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/tween.h"

void HorizontalScrollSnap::Rewind() {
    scaleFunc.Init();
    SlidePill();
}

void HorizontalScrollSnap::GoTo(int page) {
    page = std::clamp(page, 0, static_cast<int>(scaleFunc.elementList.size()) - 1);
    if (page == scaleFunc.c_Index) return;
    scaleFunc.UpdateUI(page, true);
    SlidePill();
    pageChanged();
}

void HorizontalScrollSnap::Follow(const Pointer& pointer) {
    const float middle = static_cast<float>(scaleFunc.elementList.size()) / 2;
    GoTo(static_cast<int>(std::floor(pointer.PositionIn(object).x / pitch + middle)));
}

void HorizontalScrollSnap::HoldOver(int page, const Pointer& pointer) {
    if (pointer.dragged) StartRoutine(GoToHeld(page));
}

Routine HorizontalScrollSnap::GoToHeld(int page) {
    co_await Seconds(0.4f);
    GoTo(page);
}

void HorizontalScrollSnap::SlidePill() {
    Tween::Move(pill, scaleFunc.elementList[scaleFunc.c_Index]->object->at, 0.15f);
}
