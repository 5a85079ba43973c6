#include "shell/guides/paged_guide.h"

#include <algorithm>

#include "shell/widgets/paging/tutorial_scroller.h"

namespace {

/// The guide comes by itself, and a tap within these seconds was meant for what stood there before.
constexpr float HOLD_OFF_SECONDS = 0.3f;

}  // namespace

Routine PagedGuide::HoldOffTaps() {
    blocker->Show();
    co_await RealSeconds(HOLD_OFF_SECONDS);
    blocker->Hide();
}

void PagedGuide::TurnPage(const Pointer& pointer) {
    const Vec2 way = pointer.position - pointer.pressPosition;
    const int step = std::abs(way.x) <= std::abs(way.y) ? 0 : way.x < 0 ? 1 : -1;
    scroller->ClickButton(std::clamp(scroller->c_page + step, 0, scroller->PageCount() - 1));
}

void PagedGuide::Close() {
    object->Hide();
    closed();
}

void PagedGuide::AfterFrame() { doneButton->SetActive(scroller->c_page == scroller->PageCount() - 1); }
