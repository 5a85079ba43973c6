/*
 * Keeps a scroll bar's length and place in step with its view after each frame, and turns a drag
 * of the bar into a scroll position. Seize must come before Drag, which relies on the distance it
 * stores.
 */
#include "shell/kit/scroll_thumb.h"

#include <algorithm>

#include "engine/canvas/picture.h"
#include "engine/controls/scroll_view.h"
#include "engine/input/pointer.h"
#include "engine/math/maths.h"

void ScrollThumb::Seize(const Pointer& pointer) {
    heldBelow = -Pointer{.position = pointer.pressPosition}.PositionIn(object).y;
}

void ScrollThumb::Drag(const Pointer& pointer) {
    const Rect window = view->object->Bounds();
    const float top = pointer.PositionIn(view->object).y + heldBelow;
    // 1 with the bar's top at the window's top, 0 with its foot at the window's foot.
    view->SetScrollPosition({0, InverseLerp(window.min.y + object->size.y, window.max.y, top)});
}

void ScrollThumb::AfterFrame() {
    constexpr float LEAST_LENGTH = 64;
    const float window = view->object->MeasuredSize().y;
    const float content = view->content->MeasuredSize().y;
    // Only the picture is switched off, not the object, because this method has to go on running
    // there.
    Get<Picture>()->SetEnabled(content > window);
    grip->SetActive(content > window);
    // A window of 800 on a content of 3200 gives a bar of 200; halfway through, it stands at -(800
    // - 200) * 0.5 = -300.
    object->size.y = std::max(LEAST_LENGTH, window * Clamp01(Ratio(window, content)));
    object->at.y = -(window - object->size.y) * (1 - Clamp01(view->ScrollPosition().y));
}
