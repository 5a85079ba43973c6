/*
 * Tells a tap on a row from a drag: drag gestures set a flag and go on to the scroll view, and a
 * click chooses only while the flag is clear.
 */
#include "server/account/selector/list_row_handler.h"

#include <utility>

#include "engine/controls/scroll_view.h"

void ListRowHandler::OnClick() {
    if (!std::exchange(dragging, false)) Choose();
}

bool ListRowHandler::Wants(Gesture gesture) const {
    using enum Gesture;
    return gesture == Press || gesture == Click || gesture == Grab || gesture == DragBegin || gesture == Drag ||
           gesture == DragEnd;
}

void ListRowHandler::WhenTouched(Gesture gesture, const Pointer& pointer) {
    if (gesture == Gesture::Press) return;
    if (gesture == Gesture::Click) return OnClick();
    // A grab leaves the flag alone.
    if (gesture != Gesture::Grab) dragging = gesture != Gesture::DragEnd;
    if (scrollViewContainer) scrollViewContainer->WhenTouched(gesture, pointer);
}
