#pragma once

#include "engine/input/touch_handler.h"

class ScrollView;

/// A row of a drop-down list: a drag over it scrolls the list, and a tap chooses it.
class ListRowHandler : public TouchHandler {
public:
    /// May be none.
    Ref<ScrollView> scrollViewContainer;
    /// The row's place in its list.
    int itemId = 0;
    bool dragging = false;

    /// Chooses the row, unless a drag over it is under way.
    void OnClick();

    bool Wants(Gesture gesture) const override;
    void WhenTouched(Gesture gesture, const Pointer& pointer) override;
    void WhenHidden() override { dragging = false; }

protected:
    virtual void Choose() = 0;
};
