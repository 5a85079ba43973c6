#include "shell/guides/paged_guide.h"

#include <algorithm>

#include "shell/widgets/paging/tutorial_scroller.h"

void PagedGuide::TurnPage(const Pointer& pointer) {
    const int step = pointer.position.x < pointer.pressPosition.x ? 1 : -1;
    scroller->ClickButton(std::clamp(scroller->c_page + step, 0, scroller->PageCount() - 1));
}

void PagedGuide::Close() {
    object->Hide();
    closed();
}

void PagedGuide::AfterFrame() { doneButton->SetActive(scroller->c_page == scroller->PageCount() - 1); }
