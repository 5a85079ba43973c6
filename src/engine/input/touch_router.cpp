#include "engine/input/touch_router.h"

#include <algorithm>
#include <map>
#include <memory>
#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/core/faults.h"
#include "engine/input/hit_test.h"
#include "engine/input/input.h"
#include "engine/input/touch_handler.h"

namespace {

/// How far a finger moves before it drags, in canvas units.
constexpr float DRAG_THRESHOLD = 10;

using Handlers = std::vector<Ref<TouchHandler>>;

/// Whoever wants any part of a drag gets the drag.
bool Claims(Ref<TouchHandler> handler, Gesture gesture) {
    if (gesture != Gesture::Drag) return handler->Wants(gesture);
    return handler->Wants(Gesture::DragBegin) || handler->Wants(Gesture::Drag) || handler->Wants(Gesture::DragEnd);
}

Handlers HandlersOn(Ref<Object> object, Gesture gesture) {
    Handlers handlers;
    for (int i = 0; object && i < object->ComponentCount(); ++i) {
        auto handler = object->ComponentAt(i).As<TouchHandler>();
        if (handler && handler->IsEnabled() && Claims(handler, gesture)) handlers.push_back(handler);
    }
    return handlers;
}

Handlers Interactable(Handlers handlers) {
    std::erase_if(handlers, [](const auto& handler) { return !handler || !handler->IsInteractable(); });
    return handlers;
}

Handlers HandlersFor(Ref<Object> touched, Gesture gesture) {
    return Interactable(HandlersOn(TouchRouter::Receiver(touched, gesture), gesture));
}

bool Contains(const Handlers& handlers, Ref<TouchHandler> handler) {
    return std::find(handlers.begin(), handlers.end(), handler) != handlers.end();
}

Handlers Without(Handlers handlers, const Handlers& others) {
    std::erase_if(handlers, [&](const auto& handler) { return Contains(others, handler); });
    return handlers;
}

/// One finger from its press to its release, or the mouse for as long as it is in use.
class Finger {
public:
    explicit Finger(int id) { pointer.finger = id; }

    void Follow(const Touch& touch) {
        pointer.held = !touch.IsOver();
        MoveTo(touch.position, touch.delta);
        if (touch.phase == Touch::Phase::Began) Press();
        if (touch.delta != Vec2()) Drag();
        if (touch.phase == Touch::Phase::Ended) Lift();
    }

    void MoveTo(Vec2 position, Vec2 delta) {
        pointer.position = position;
        pointer.delta = delta;
        Hover(TouchableAt(position));
    }

    void TurnWheel(Vec2 notches) {
        pointer.wheel = notches;
        Send(Gesture::Wheel, HandlersFor(pointer.over, Gesture::Wheel));
        pointer.wheel = {};
    }

    void Leave() {
        pointer.held = false;
        Release();
        EndDrag();
        Hover({});
    }

private:
    void Send(Gesture gesture, Handlers handlers) const {
        for (const auto& handler : handlers) {
            if (!handler || !handler->IsEnabled() || !handler->object->IsShown() || !handler->Wants(gesture)) continue;
            TouchHandler& target = *handler.operator->();
            Faults::Guard(typeid(target), [&] { target.WhenTouched(gesture, pointer); });
        }
    }

    void Hover(Ref<Object> over) {
        pointer.over = over;
        Handlers now;
        for (Ref<Object> object = over; object; object = object->Parent()) {
            for (Gesture gesture : {Gesture::Enter, Gesture::Exit}) {
                for (const auto& handler : Without(Interactable(HandlersOn(object, gesture)), now))
                    now.push_back(handler);
            }
        }
        Handlers before = std::exchange(entered, now);
        Send(Gesture::Exit, Without(before, now));
        Send(Gesture::Enter, Without(now, before));
    }

    void Press() {
        pointer.pressPosition = pointer.position;
        pointer.pressed = pointer.over;
        toRelease = HandlersFor(pointer.over, Gesture::Release);
        toClick = HandlersFor(pointer.over, Gesture::Click);
        toDrag = HandlersFor(pointer.over, Gesture::Drag);
        Send(Gesture::Grab, toDrag);
        Send(Gesture::Press, HandlersFor(pointer.over, Gesture::Press));
    }

    void Drag() {
        float moved = glm::distance(pointer.position, pointer.pressPosition) / Canvas::PixelsPerUnit();
        if (!dragging && moved >= DRAG_THRESHOLD) BeginDrag();
        if (dragging) Send(Gesture::Drag, toDrag);
    }

    void BeginDrag() {
        toDrag = Interactable(toDrag);
        if (toDrag.empty()) return;
        dragging = true;
        toClick.clear();
        pointer.dragged = toDrag.front()->object;
        bool pressIsElsewhere = !toRelease.empty() && toRelease.front() && toRelease.front()->object != pointer.dragged;
        if (pressIsElsewhere) Release();
        Send(Gesture::DragBegin, toDrag);
    }

    void Lift() {
        Handlers under = HandlersFor(pointer.over, Gesture::Click);
        std::erase_if(under, [&](const auto& handler) { return !Contains(toClick, handler); });
        Release();
        Send(Gesture::Click, under);
        if (dragging) Send(Gesture::Drop, HandlersFor(pointer.over, Gesture::Drop));
        EndDrag();
    }

    void Release() { Send(Gesture::Release, std::exchange(toRelease, {})); }

    void EndDrag() {
        if (std::exchange(dragging, false)) Send(Gesture::DragEnd, toDrag);
        toClick.clear();
        toDrag.clear();
        pointer.pressed = pointer.dragged = nullptr;
    }

    Pointer pointer;
    Handlers toRelease;
    Handlers toClick;
    Handlers toDrag;
    Handlers entered;
    bool dragging = false;
};

/// Shared, so that a finger outlives a handler that cancels it.
std::map<int, std::shared_ptr<Finger>> fingers;

std::shared_ptr<Finger> FingerOf(int id) {
    auto& finger = fingers[id];
    if (!finger) finger = std::make_shared<Finger>(id);
    return finger;
}

void Dismiss(int id) {
    if (auto node = fingers.extract(id)) node.mapped()->Leave();
}

void RouteMouse(bool isTouching) {
    std::optional<Vec2> position = Input::MousePosition();
    if (!position) {
        if (!isTouching) Dismiss(Touch::MOUSE);
        return;
    }
    if (!isTouching) FingerOf(Touch::MOUSE)->MoveTo(*position, {});
    if (Input::Wheel() != Vec2()) FingerOf(Touch::MOUSE)->TurnWheel(Input::Wheel());
}

}  // namespace

void TouchRouter::Route() {
    bool mouseIsTouching = false;
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase == Touch::Phase::Cancelled) continue;
        FingerOf(touch.finger)->Follow(touch);
        if (touch.finger == Touch::MOUSE) {
            mouseIsTouching = true;
        } else if (touch.IsOver()) {
            Dismiss(touch.finger);
        }
    }
    RouteMouse(mouseIsTouching);
}

void TouchRouter::Cancel() {
    Input::CancelTouches();
    while (!fingers.empty()) Dismiss(fingers.begin()->first);
}

Ref<Object> TouchRouter::Receiver(Ref<Object> touched, Gesture gesture) {
    while (touched && HandlersOn(touched, gesture).empty()) touched = touched->Parent();
    return touched;
}
