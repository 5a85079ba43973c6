#include "server/account/selector/list_row_handler.h"

#include <cmath>
#include <utility>

#include "engine/controls/scroll_view.h"

namespace {

/// In units a second. Whoever taps a list that is slower than this means the row.
constexpr float NEARLY_STANDING = 30;

}  // namespace

void ListRowHandler::OnClick() {
    if (!std::exchange(dragging, false)) Choose();
}

bool ListRowHandler::Wants(Gesture gesture) const {
    using enum Gesture;
    return gesture == Press || gesture == Click || gesture == Grab || gesture == DragBegin || gesture == Drag ||
           gesture == DragEnd;
}

bool ListRowHandler::IsGliding() const {
    return scrollViewContainer && std::abs(scrollViewContainer->velocity.y) > NEARLY_STANDING;
}

void ListRowHandler::WhenTouched(Gesture gesture, const Pointer& pointer) {
    if (gesture == Gesture::Press) return;
    if (gesture == Gesture::Click) return OnClick();
    // A tap that stops the gliding list is a part of its drag.
    dragging = gesture == Gesture::Grab ? IsGliding() : gesture != Gesture::DragEnd;
    if (scrollViewContainer) scrollViewContainer->WhenTouched(gesture, pointer);
}
