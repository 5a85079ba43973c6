#include "engine/input/touch_router.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/core/faults.h"
#include "engine/input/hit_test.h"
#include "engine/input/input.h"
#include "engine/input/latest_taps.h"
#include "engine/input/quick_taps.h"
#include "engine/input/touch_handler.h"

namespace {

/// How far a finger moves before it drags, in canvas units; the second is for what can also be tapped.
constexpr float DRAG_THRESHOLD = 10;
constexpr float TREMBLE = 30;

/// A finger that has done no more than tremble for so long rests there.
constexpr float RESTING_SECONDS = 1;

/// Fingers that are held together come down so soon after each other, and so near, in canvas units.
constexpr double TOGETHER_SECONDS = 0.3;
constexpr float HAND_BREADTH = 160;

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

bool IsMadeForQuickTaps(Ref<Object> object) {
    const auto quick = object ? object->GetAbove<QuickTaps>() : nullptr;
    return quick && quick->IsEnabled();
}

/// The nearest object that a tap there works, or none.
Ref<Object> ControlAt(Ref<Object> touched) {
    const auto takesTaps = [](Ref<Object> object) {
        return !HandlersOn(object, Gesture::Press).empty() || !HandlersOn(object, Gesture::Click).empty();
    };
    while (touched && !takesTaps(touched)) touched = touched->Parent();
    return touched;
}

/// The view on whose content the object lies, or none.
Ref<ScrollView> ViewAround(Ref<Object> object) { return object ? object->GetAbove<ScrollView>() : nullptr; }

class Finger;

/// One that is held together with it on one control, or none. The first of them taps it for both.
Finger* FingerBeside(const Finger& finger);

/// One finger from its press to its release, or the mouse for as long as it is in use.
class Finger {
public:
    explicit Finger(int id) { pointer.finger = id; }

    /// It carries something, or is tapping, scrolling or swiping and doesn't rest.
    bool IsBusy() const {
        return Carries() || ((isTapping || dragging) && Clock::RealNow() - stirTime < RESTING_SECONDS);
    }

    bool CameDownWith(const Finger& other) const {
        return other.pointer.held && control && control == other.control &&
               std::abs(pressTime - other.pressTime) < TOGETHER_SECONDS &&
               glm::distance(pointer.position, other.pointer.position) < HAND_BREADTH * Canvas::PixelsPerUnit();
    }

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
        pressed = pointer.over;
        control = ControlAt(pressed);
        pressTime = Clock::ExactRealNow();
        Stir();
        const auto first = LatestTaps::FirstOfTwo(pointer.position);
        const bool hasClosed = first && first->HasClosed();
        pointer.isSecondTap = first && !hasClosed;
        if (hasClosed) {
            // So that neither a third tap gets anything, nor a finger that comes down beside this one.
            pressed = first->pressed;
            isTapping = true;
            return;
        }

        const auto view = ViewAround(pointer.over);
        const bool stopsGliding = view && view->IsGliding();
        if (stopsGliding) view->StopMovement();
        countsAsTap = !stopsGliding && !FingerBeside(*this) && (!first || IsMadeForQuickTaps(pointer.over));
        toClick = HandlersFor(pointer.over, Gesture::Click);
        toDrag = HandlersFor(pointer.over, Gesture::Drag);
        toRelease = ToldOf(Gesture::Release);
        const Handlers toPress = ToldOf(Gesture::Press);
        isTapping = !toPress.empty() || !toRelease.empty() || !toClick.empty();
        Send(Gesture::Grab, toDrag);
        Send(Gesture::Press, toPress);
    }

    /// Of a press that is no tap only what follows the finger is told.
    Handlers ToldOf(Gesture gesture) const {
        Handlers handlers = HandlersFor(pointer.over, gesture);
        if (!countsAsTap) std::erase_if(handlers, [&](const auto& handler) { return !Contains(toDrag, handler); });
        return handlers;
    }

    /// Something has followed it further than it trembles, and not as the content of a view does.
    bool Carries() const {
        if (!dragging || restingPlace == pointer.pressPosition) return false;
        const auto view = ViewAround(pointer.dragged);
        const auto follows = [](const auto& handler) { return handler && handler->Wants(Gesture::Drag); };
        return !(view && view->IsDragging()) && std::ranges::any_of(toDrag, follows);
    }

    void Stir() {
        restingPlace = pointer.position;
        stirTime = Clock::RealNow();
    }

    void Drag() {
        if (glm::distance(pointer.position, restingPlace) >= TREMBLE * Canvas::PixelsPerUnit()) Stir();
        if (!dragging && HasMoved(toClick.empty() ? DRAG_THRESHOLD : TREMBLE)) BeginDrag();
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
        const Handlers clicked = Clicked();
        // The second begins no new two, or all of a quick row but the first would count for nothing.
        if (!dragging && !pointer.isSecondTap) LatestTaps::Add(pointer.position, pressed);
        if (Finger* other = FingerBeside(*this)) other->HoldOn(*this);
        Release();
        if (countsAsTap) Send(Gesture::Click, clicked);
        if (dragging) Send(Gesture::Drop, HandlersFor(pointer.over, Gesture::Drop));
        EndDrag();
    }

    /// Of what was pressed, all on which the finger still is. One that trembles is also where it came down.
    Handlers Clicked() const {
        const Handlers here = HandlersFor(pointer.over, Gesture::Click);
        const Handlers there =
            HasMoved(TREMBLE) ? Handlers() : HandlersFor(TouchableAt(pointer.pressPosition), Gesture::Click);
        Handlers clicked = toClick;
        std::erase_if(clicked,
                      [&](const auto& handler) { return !Contains(here, handler) && !Contains(there, handler); });
        return clicked;
    }

    bool HasMoved(float distance) const {
        return glm::distance(pointer.position, pointer.pressPosition) >= distance * Canvas::PixelsPerUnit();
    }

    /// Keeps pressed what the other finger has pressed, which lifts. What follows a finger is let go with it.
    void HoldOn(Finger& other) {
        const Handlers held = Without(other.toRelease, other.toDrag);
        other.toRelease = Without(other.toRelease, held);
        toRelease.insert(toRelease.end(), held.begin(), held.end());
    }

    void Release() { Send(Gesture::Release, std::exchange(toRelease, {})); }

    void EndDrag() {
        if (std::exchange(dragging, false)) Send(Gesture::DragEnd, toDrag);
        toClick.clear();
        toDrag.clear();
        pointer.dragged = nullptr;
    }

    Pointer pointer;
    /// The top-most object that took the press.
    Ref<Object> pressed;
    /// What it taps, and since when.
    Ref<Object> control;
    double pressTime = 0;
    /// Where it last came to, from further than it trembles.
    Vec2 restingPlace;
    float stirTime = 0;
    bool countsAsTap = true;
    bool isTapping = false;
    Handlers toRelease;
    Handlers toClick;
    Handlers toDrag;
    Handlers entered;
    bool dragging = false;
};

/// Shared, so that a finger outlives a handler that cancels it.
std::map<int, std::shared_ptr<Finger>> fingers;

Finger* FingerBeside(const Finger& finger) {
    for (const auto& [id, other] : fingers) {
        if (other.get() != &finger && finger.CameDownWith(*other)) return other.get();
    }
    return nullptr;
}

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
        if (touch.phase == Touch::Phase::Cancelled) {
            Dismiss(touch.finger);
            continue;
        }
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

bool TouchRouter::IsBusy(int finger) {
    const auto found = fingers.find(finger);
    return found != fingers.end() && found->second->IsBusy();
}

Ref<Object> TouchRouter::Receiver(Ref<Object> touched, Gesture gesture) {
    while (touched && HandlersOn(touched, gesture).empty()) touched = touched->Parent();
    return touched;
}
