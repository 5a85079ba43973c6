/*
 * Moves content within a window by finger, wheel or code, and lets it glide on afterwards. `Drag`
 * moves the content at once and adds up the steps; `AfterFrame` makes a velocity of them while the
 * finger is down, and `Glide` uses it up once the finger has gone. `Range` gives the places the
 * content may take, and `Overshoot` tells how far it is beyond them, which decides whether it
 * springs back or is stopped.
 */
#include "engine/controls/scroll_view.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <utility>

#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/layout/layout.h"
#include "engine/math/maths.h"

namespace {

/// Units a second below which gliding content stops.
constexpr float RESTING_SPEED = 1;
/// Whoever taps content that is slower than this means what lies there.
constexpr float NEARLY_STANDING = 30;
/// Units within which content that springs back has arrived, and below which an overshoot is only rounding.
constexpr float ARRIVED = 0.5f;
constexpr float ROUNDING = 0.01f;
/// How quickly the velocity follows the finger, as a share a second.
constexpr float FOLLOW_RATE = 10;
constexpr float RUBBER_GIVE = 0.55f;

/// How far elastic content gives way to a pull beyond its end: ever less, and never by the whole window.
float Stretch(float pull, float window) {
    return Ratio(pull * RUBBER_GIVE * window, std::abs(pull) * RUBBER_GIVE + window);
}

float PullFor(float stretch, float window) {
    return Ratio(stretch * window, RUBBER_GIVE * std::max(window - std::abs(stretch), 1.0f));
}

bool IsDown(int finger) {
    return std::ranges::any_of(Input::Touches(),
                               [&](const Touch& touch) { return touch.finger == finger && !touch.IsOver(); });
}

}  // namespace

bool ScrollView::IsGliding() const { return !dragging && glm::length(velocity) > NEARLY_STANDING; }

Vec2 ScrollView::ScrollPosition() const {
    Rect range = Range();
    // 0 is the left or lower end, where `at` is highest, and 1 the right or upper end, where it is
    // lowest.
    return {InverseLerp(range.max.x, range.min.x, content->at.x), InverseLerp(range.max.y, range.min.y, content->at.y)};
}

void ScrollView::SetScrollPosition(Vec2 share) {
    // The range depends on measured sizes, so the layout has to be up to date before it is read.
    Layout::Settle(object);
    content->at = glm::mix(content->at, Range().At(1.0f - share), Axes());
    StopMovement();
}

void ScrollView::BeginDrag(const Pointer& pointer) {
    if (dragging || !content || !IsEnabled() || !object->IsShown()) return;
    dragging = true;
    dragFinger = pointer.finger;
    StopMovement();

    Pointer before = pointer;
    // Starts from where the finger was before this movement, so the first `Drag` doesn't lose it.
    before.position -= pointer.delta;
    fingerAt = before.PositionIn(object);
    Vec2 stretch = Overshoot(content->at);
    Vec2 window = object->MeasuredSize();
    // Content caught while it is stretched is traced back to the pull that would stretch it so
    // far; otherwise it would jump at the first movement.
    pulledTo = content->at - stretch + Vec2(PullFor(stretch.x, window.x), PullFor(stretch.y, window.y));
    draggedTo = content->at;
    dragBegan(pointer);
}

void ScrollView::Drag(const Pointer& pointer) {
    if (!dragging || pointer.finger != dragFinger) return;
    Vec2 finger = pointer.PositionIn(object);
    // What others have moved since the last step is added to the pull, so that the drag doesn't
    // undo it.
    Vec2 movedByCode = content->at - draggedTo;
    pulledTo += (finger - std::exchange(fingerAt, finger)) * Axes() + movedByCode;

    Vec2 pull = Overshoot(pulledTo);
    Vec2 window = object->MeasuredSize();
    // `pulledTo` itself runs on past the end. Clamped content pulled 40 units too far stays put
    // until the finger has come back by those 40.
    draggedTo = pulledTo - pull;
    if (movement == Movement::Elastic) draggedTo += Vec2(Stretch(pull.x, window.x), Stretch(pull.y, window.y));
    // Several drags may fall into one frame, so their steps are added up.
    dragStep += draggedTo - std::exchange(content->at, draggedTo);
    dragged(pointer);
}

void ScrollView::EndDrag(const Pointer& pointer) {
    if (!dragging || pointer.finger != dragFinger) return;
    dragging = false;
    dragEnded(pointer);
}

bool ScrollView::Wants(Gesture gesture) const {
    return gesture == Gesture::Grab || gesture == Gesture::DragBegin || gesture == Gesture::Drag ||
           gesture == Gesture::DragEnd || (gesture == Gesture::Wheel && wheelStep != 0);
}

void ScrollView::WhenTouched(Gesture gesture, const Pointer& pointer) {
    switch (gesture) {
        case Gesture::Grab:
            return StopMovement();
        case Gesture::DragBegin:
            return BeginDrag(pointer);
        case Gesture::Drag:
            return Drag(pointer);
        case Gesture::DragEnd:
            return EndDrag(pointer);
        default:
            return Turn(pointer.wheel);
    }
}

void ScrollView::AfterFrame() {
    if (!content) return;
    // A child that passed the drag on can't tell of its end once it is hidden or gone.
    if (dragging && !IsDown(dragFinger)) EndDrag({.finger = dragFinger, .position = Input::PointerPosition()});
    float seconds = Clock::RealFrameTime();
    // Emptied each frame, so a finger that rests before it lets go brings the velocity down
    // towards zero.
    Vec2 step = std::exchange(dragStep, {});
    if (!dragging) {
        Glide(seconds);
    } else if (inertia && seconds > 0) {
        velocity = Lerp(velocity, step / seconds, seconds * FOLLOW_RATE);
    }
    // Compares with the place last told, so movement by code is reported as well.
    if (std::exchange(toldAt, content->at) != content->at) moved();
}

void ScrollView::WhenHidden() {
    dragging = false;
    StopMovement();
}

Rect ScrollView::Range() const {
    Vec2 origin;
    // Adds up the way from the window's object to the content, whatever lies between them.
    for (auto between = content; between && between != object; between = between->Parent())
        origin += Vec2(between->LocalPosition());
    Rect window = object->Bounds();
    // Content smaller than the window counts as large as the window, which leaves it a single
    // place. Content of 800 in a window of 500 can move by 300.
    Vec2 size = glm::max(content->MeasuredSize() * glm::abs(Vec2(content->scale)), window.Size());
    Vec2 lowerLeft = origin - size * content->pivot - content->at;
    Vec2 highest = window.min - lowerLeft;
    return {highest - (size - window.Size()), highest};
}

Vec2 ScrollView::Overshoot(Vec2 at) const {
    if (movement == Movement::Unbounded) return {};
    Rect range = Range();
    Vec2 overshoot = (at - glm::clamp(at, range.min, range.max)) * Axes();
    // Drops what is only rounding, which would otherwise keep the spring at work.
    return overshoot * glm::step(ROUNDING, glm::abs(overshoot));
}

void ScrollView::Glide(float seconds) {
    velocity *= Axes();
    // Content that has grown in this frame must not be held to its old ends.
    if (Overshoot(content->at) != Vec2()) Layout::Settle(object);
    Vec2 overshoot = Overshoot(content->at);
    for (int axis : {0, 1}) GlideAlong(axis, overshoot[axis], seconds);
    if (movement != Movement::Clamped) return;

    overshoot = Overshoot(content->at);
    content->at -= overshoot;
    // Stops only the axis that has run into its end; the other glides on.
    velocity = glm::mix(Vec2(), velocity, glm::equal(overshoot, Vec2()));
}

void ScrollView::GlideAlong(int axis, float overshoot, float seconds) {
    float& at = content->at[axis];
    float& speed = velocity[axis];
    if (movement == Movement::Elastic && overshoot != 0) {
        float end = at - overshoot;
        at = SmoothDamp(at, end, speed, elasticity, seconds);
        // Damping only creeps up to the end, so the last bit is skipped.
        if (std::abs(at - end) >= ARRIVED) return;
        at = end;
        speed = 0;
        return;
    }
    // The power makes the slowing independent of the frame rate: two frames of half a second slow
    // it as much as one of a whole second.
    speed *= inertia ? std::pow(decelerationRate, seconds) : 0;
    if (std::abs(speed) < RESTING_SPEED) speed = 0;
    at += speed * seconds;
}

void ScrollView::Turn(Vec2 notches) {
    if (!content || dragging) return;
    // Most wheels turn only one way, which then serves a row too.
    Vec2 step = vertical ? -notches : Vec2(notches.y - notches.x, 0);
    Vec2 wanted = content->at + step * wheelStep * Axes();
    // The wheel stops right at the end, even where a drag could stretch the content.
    content->at = wanted - Overshoot(wanted);
    StopMovement();
}
