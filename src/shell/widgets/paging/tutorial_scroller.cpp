#include "shell/widgets/paging/tutorial_scroller.h"

#include <algorithm>

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"

namespace {

constexpr float SLIDES_PER_SECOND = 10;
constexpr Color DIM_DOT = Color::White.WithAlpha(162.0f / 255);

}  // namespace

void Tutorial_Scroller::ClickButton(int i) {
    StopRoutines<&Tutorial_Scroller::MoveToPage>();
    StartRoutine(MoveToPage(i));
}

void Tutorial_Scroller::NextPage() {
    Log::Info("Button Click Next");
    if (!b_left && !b_right) Turn(1);
}

void Tutorial_Scroller::PrePage() {
    Log::Info("Button Click Pre");
    if (!b_left && !b_right) Turn(-1);
}

void Tutorial_Scroller::Turn(int step) {
    if (c_page + step >= 0 && c_page + step < PageCount()) ClickButton(c_page + step);
}

Routine Tutorial_Scroller::MoveToPage(int i) {
    Ref<Object> page = instructionObj.at(i);
    if (auto animator = page->Get<Animator>()) animator->Restart();
    StopCoasting();
    const float from = panel->at.x;
    for (float timer = 0; timer < 1;) {
        timer += SLIDES_PER_SECOND * Clock::RealFrameTime();
        panel->at.x = Lerp(from, -page->at.x, SmoothStep(timer));
        co_await NextFrame();
    }
    StopCoasting();
    SetPage(i);
}

void Tutorial_Scroller::CheckInitialDirection(const Pointer& pointer) {
    startDrag = pointer.pressPosition.x;
    ForgetDirection();
    StopRoutines<&Tutorial_Scroller::MoveToPage>();
}

void Tutorial_Scroller::CheckDirection() {
    const float x = Input::PointerPosition().x;
    if (x < startDrag) (b_left ? b_ignore : b_right) = true;
    if (x > startDrag) (b_right ? b_ignore : b_left) = true;
    startDrag = x;
}

void Tutorial_Scroller::SnapToNearestPage() {
    CheckDirection();
    const int page = b_ignore ? NearestPage() : c_page + b_right - b_left;
    ClickButton(std::clamp(page, 0, PageCount() - 1));
    ForgetDirection();
}

int Tutorial_Scroller::NearestPage() const {
    auto distanceOf = [&](int page) { return glm::distance(instructionObj[page]->at, {-panel->at.x, panel->at.y}); };
    int nearest = 0;
    for (int page = 1; page < std::ssize(instructionObj); ++page) {
        if (distanceOf(page) < distanceOf(nearest)) nearest = page;
    }
    return nearest;
}

void Tutorial_Scroller::SetPage(int page) {
    c_page = page;
    for (int i = 0; i < PageCount(); ++i) button[i]->color = i == page ? Color::White : DIM_DOT;
    ShowButtons();
}

void Tutorial_Scroller::ShowButtons() {
    pre_pageBtn->SetActive(c_page != 0);
    nxt_pageBtn->SetActive(c_page < PageCount() - 1);
}

void Tutorial_Scroller::StopCoasting() {
    if (auto view = panel->GetAbove<ScrollView>()) view->StopMovement();
}
