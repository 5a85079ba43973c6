/*
 * Maps each gesture to one event, which decides both whether the gesture is wanted and who is
 * called.
 */
#include "engine/controls/touch_area.h"

bool TouchArea::Wants(Gesture gesture) const {
    const Event<Pointer>* event = EventFor(gesture);
    // `Count` leaves out targets that are gone, so an area whose targets have all died wants
    // nothing.
    return event && event->Count() > 0;
}

// Needs a gesture that has an event, as `Wants` establishes; for others `EventFor` gives null.
void TouchArea::WhenTouched(Gesture gesture, const Pointer& pointer) { (*EventFor(gesture))(pointer); }

const Event<Pointer>* TouchArea::EventFor(Gesture gesture) const {
    switch (gesture) {
        case Gesture::Press:
            return &pressed;
        case Gesture::Release:
            return &released;
        case Gesture::Click:
            return &clicked;
        case Gesture::DragBegin:
            return &dragBegan;
        case Gesture::Drag:
            return &dragged;
        case Gesture::DragEnd:
            return &dragEnded;
        case Gesture::Drop:
            return &dropped;
        case Gesture::Enter:
            return &entered;
        case Gesture::Exit:
            return &exited;
        default:
            return nullptr;
    }
}
