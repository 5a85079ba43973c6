#pragma once

#include <optional>

#include "engine/core/event.h"
#include "engine/input/touch_handler.h"

/// Moves its content under the finger or the wheel, and lets it glide on. Its own rectangle is the window; add a `Clip`
/// to hide what lies outside. It runs on unscaled time.
class ScrollView : public TouchHandler {
public:
    /// What happens at the content's ends. Content smaller than the window rests where its pivot says.
    enum class Movement { Clamped, Elastic, Unbounded };

    /// An object below this one. Code may move it too, by its `at`.
    Ref<Object> content;
    bool horizontal = false;
    bool vertical = true;
    Movement movement = Movement::Elastic;
    bool inertia = true;
    /// The share of its speed that gliding content keeps after a second.
    float decelerationRate = 0.135f;
    /// About how many seconds elastic content takes to spring back.
    float elasticity = 0.1f;
    /// Units for each notch of the wheel; 0 leaves the wheel to others.
    float wheelStep = 90;
    /// Units a second.
    Vec2 velocity;

    /// Once in every frame in which the content has moved, by whatever means, and in the view's first: after all steps
    /// and routines, never inside the move. A move made by a handler is told in the next frame.
    Event<> moved;
    Event<Pointer> dragBegan;
    Event<Pointer> dragged;
    Event<Pointer> dragEnded;

    void StopMovement() { velocity = {}; }
    bool IsDragging() const { return dragging; }
    /// A tap on the content only stops it then, and reaches nothing that lies there.
    bool IsGliding() const;
    /// From (0, 0), with the content's lower left corner in sight, to (1, 1) with its upper right one.
    Vec2 ScrollPosition() const;
    /// Stops the content there, along the axes on which it scrolls.
    void SetScrollPosition(Vec2 share);

    /// For a child that takes drags itself and passes them on: `area->dragBegan += {view, &ScrollView::BeginDrag}`.
    void BeginDrag(const Pointer& pointer);
    void Drag(const Pointer& pointer);
    void EndDrag(const Pointer& pointer);

    bool Wants(Gesture gesture) const override;
    void WhenTouched(Gesture gesture, const Pointer& pointer) override;
    void AfterFrame() override;
    void WhenHidden() override;

private:
    Vec2 Axes() const { return {horizontal ? 1 : 0, vertical ? 1 : 0}; }
    /// The lowest and the highest `at` with which the content fills the window.
    Rect Range() const;
    /// How far beyond its range the content would be at that place.
    Vec2 Overshoot(Vec2 at) const;
    void Glide(float seconds);
    void GlideAlong(int axis, float overshoot, float seconds);
    void Turn(Vec2 notches);

    bool dragging = false;
    int dragFinger = 0;
    /// Where the finger was last seen, and where the content would be if its ends did not hold it back.
    Vec2 fingerAt;
    Vec2 pulledTo;
    /// Where the drag put the content last, and how far it has moved it in this frame.
    Vec2 draggedTo;
    Vec2 dragStep;
    std::optional<Vec2> toldAt;
};
