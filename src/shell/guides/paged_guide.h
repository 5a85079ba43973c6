#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/input/pointer.h"

class Tutorial_Scroller;

/// A first-run guide: a few pages to step or swipe through, and a way out on each.
class PagedGuide : public Component {
public:
    Ref<Tutorial_Scroller> scroller;
    /// The way out of the last page.
    Ref<Object> doneButton;
    /// Covers the guide for a moment when it comes.
    Ref<Object> blocker;
    Event<> closed;

    /// For the end of a drag: turns by one page, however long the drag was, if it went sideways.
    void TurnPage(const Pointer& pointer);
    void Close();

    void WhenShown() override { StartRoutine(HoldOffTaps()); }
    void AfterFrame() override;

private:
    Routine HoldOffTaps();
};
