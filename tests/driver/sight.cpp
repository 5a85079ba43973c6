/*
 * Works out what can be seen and what a finger can reach, by asking the engine's camera, hit test
 * and touch router. `Objects` walks the shown canvases, and the labels and the search for
 * obstacles build on that walk. `TapPoint` looks for a point that reaches an object; when it finds
 * none, `Obstacle` puts the reason into words. Nothing is remembered between calls, so each answer
 * holds for the current frame only.
 */
#include "tests/driver/sight.h"

#include "engine/canvas/camera.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/screen.h"
#include "engine/controls/input_field.h"
#include "engine/input/hit_test.h"
#include "engine/input/touch_router.h"

namespace {

// An inactive object hides everything below it. Parents come before their children, an order that
// `Obstacle` relies on.
void CollectActive(Ref<Object> object, std::vector<Ref<Object>>& objects) {
    if (!object->IsActive()) return;
    objects.push_back(object);
    for (int i = 0; i < object->ChildCount(); ++i) CollectActive(object->Child(i), objects);
}

bool IsInSight(Ref<Object> object) {
    Rect bounds = object->WorldBounds();
    for (Ref<Object> above = object->Parent(); above; above = above->Parent()) {
        auto clip = above->Get<Clip>();
        // An overlap is enough, so an object that is partly clipped still counts as in sight.
        if (clip && clip->IsEnabled() && !above->WorldBounds().Overlaps(bounds)) return false;
    }
    return Camera::Main()->Sees(bounds);
}

// The share runs from 0 to 1 along each side of the object, so {0.5, 0.5} is its middle.
Vec2 PixelAt(Ref<Object> object, Vec2 share) {
    return Camera::Main()->WorldToScreen(object->ToWorld({object->Bounds().At(share), 0}));
}

bool IsOnScreen(Vec2 pixel) { return Rect{{}, Screen::Size()}.Contains(pixel); }

/// A finger reaches a control if the touch comes to that very control, and any other object if the touch lands on it,
/// on something below it, or on the control that it is a part of.
bool Reaches(Vec2 pixel, Ref<Object> object) {
    // Points off the screen are never put to the hit test.
    Ref<Object> touched = IsOnScreen(pixel) ? TouchableAt(pixel) : nullptr;
    if (!touched) return false;
    Ref<Object> control = Sight::ControlOf(object);
    if (control != object && touched->IsWithin(object)) return true;
    // For an object that takes clicks itself, the click must arrive at that object. A touch on a
    // smaller button inside it goes to that button and doesn't count.
    if (TouchRouter::Receiver(object, Gesture::Click) == object)
        return TouchRouter::Receiver(touched, Gesture::Click) == object;
    return control && Sight::ControlOf(touched) == control;
}

}  // namespace

std::vector<Ref<Object>> Sight::Objects() {
    std::vector<Ref<Object>> objects;
    for (const auto& canvas : Canvas::Shown()) CollectActive(canvas->object, objects);
    return objects;
}

float Sight::Opacity(Ref<Object> object) {
    if (!object) return 1;
    auto group = object->Get<OpacityGroup>();
    return (group && group->IsEnabled() ? group->alpha : 1) * Opacity(object->Parent());
}

std::vector<Ref<Label>> Sight::Labels() {
    std::vector<Ref<Label>> labels;
    for (const auto& object : Objects()) {
        auto label = object->Get<Label>();
        if (!label || !label->IsEnabled() || label->text.empty()) continue;
        // The text of a field may reach beyond its window, so the window decides whether it is in
        // sight.
        Ref<Object> window = Scrolls(label) ? object->Parent() : object;
        if (label->color.a * Opacity(object) > 0 && IsInSight(window)) labels.push_back(label);
    }
    return labels;
}

bool Sight::Scrolls(Ref<Label> label) {
    auto field = label->object->GetAbove<InputField>();
    return field && field->label == label;
}

Vec2 Sight::MiddleOf(Ref<Object> object) { return PixelAt(object, {0.5f, 0.5f}); }

std::optional<Vec2> Sight::TapPoint(Ref<Object> object) {
    // The middle is tried first, then points ever nearer to the edges, 25 in all. A control whose
    // middle is covered can thus still be tapped at a free corner.
    constexpr float SHARES[] = {0.5f, 0.25f, 0.75f, 0.05f, 0.95f};
    if (!object->IsShown()) return {};
    for (float y : SHARES) {
        for (float x : SHARES) {
            if (Vec2 pixel = PixelAt(object, {x, y}); Reaches(pixel, object)) return pixel;
        }
    }
    return {};
}

std::string Sight::Obstacle(Ref<Object> object) {
    if (!object->IsShown()) return "is not shown";
    if (!IsOnScreen(MiddleOf(object)) || !IsInSight(object)) return "is out of sight";
    Ref<Object> touched = TouchableAt(MiddleOf(object));
    bool passed = false;
    for (const auto& other : Objects()) {
        // Only something later in the walk than the object can cover it. If the touch lands on
        // nothing, or on something earlier, the object just takes no touches.
        if (passed && other == touched) return "is covered by " + touched->Path();
        passed = passed || other == object;
    }
    return "takes no touches";
}

Ref<Object> Sight::ControlOf(Ref<Object> object) {
    Ref<Object> nearest;
    for (Gesture gesture : {Gesture::Press, Gesture::Click, Gesture::Drag}) {
        Ref<Object> receiver = TouchRouter::Receiver(object, gesture);
        // Gestures may go to different receivers, such as clicks to a button and drags to the list
        // around it. The innermost wins, here the button.
        if (receiver && (!nearest || receiver->IsWithin(nearest))) nearest = receiver;
    }
    return nearest;
}
