#pragma once

#include "engine/core/component.h"

class ScrollView;
struct Pointer;

/// A bar along the right edge of a scroll view that shows which part of the content is in sight, and can be dragged.
class ScrollThumb : public Component {
public:
    Ref<ScrollView> view;
    /// What takes the finger: it is wider than the bar.
    Ref<Object> grip;

    void Seize(const Pointer& pointer);
    void Drag(const Pointer& pointer);

    void AfterFrame() override;

private:
    /// From the finger up to the bar's top.
    float heldBelow = 0;
};
