/*
 * Finds the object under a pixel by turning it into a world point and searching the shown canvases
 * from last to first. Within a canvas the search goes depth-first, later children before earlier
 * ones and children before their parent, so the first hit is the top-most.
 */
#include "engine/input/hit_test.h"

#include <glm/mat2x2.hpp>
#include <glm/mat4x4.hpp>
#include <glm/matrix.hpp>
#include <ranges>

#include "engine/canvas/camera.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/graphic.h"
#include "engine/canvas/opacity_group.h"
#include "engine/input/touch_handler.h"

namespace {

/// Whether the rectangle, as the camera sees it, holds the world point. One that is seen edge-on holds none.
bool Covers(const Rect& bounds, const glm::mat4& toWorld, Vec2 point) {
    // The x and y axes of the matrix, without its translation, which is subtracted from the point
    // instead. With scale 2 and translation (10, 10), the world point (14, 12) becomes (2, 1).
    glm::mat2 flat(toWorld);
    if (glm::determinant(flat) == 0 || bounds.min == bounds.max) return false;
    return bounds.Contains(glm::inverse(flat) * (point - Vec2(toWorld[3])));
}

bool TakesTouches(Ref<Object> object) {
    for (int i = 0; i < object->ComponentCount(); ++i) {
        Ref<Component> component = object->ComponentAt(i);
        if (!component->IsEnabled()) continue;
        // A graphic decides by its own flag; other components count when they are touch handlers.
        auto graphic = component.As<Graphic>();
        if (graphic ? graphic->takesTouches : bool(component.As<TouchHandler>())) return true;
    }
    return false;
}

// Shuts out the object and all below it. A clip does so only for points outside its bounds, an
// opacity group for any point.
bool KeepsOut(Ref<Object> object, bool inside) {
    auto group = object->Get<OpacityGroup>();
    if (group && group->IsEnabled() && !group->blocksInput) return true;
    auto clip = inside ? nullptr : object->Get<Clip>();
    return clip && clip->IsEnabled();
}

Ref<Object> Search(Ref<Object> object, const Rect& bounds, const glm::mat4& toWorld, Vec2 point) {
    bool inside = Covers(bounds, toWorld, point);
    // Children may reach beyond their parent, so a miss ends the search only if there are none.
    if ((!inside && object->ChildCount() == 0) || KeepsOut(object, inside)) return {};
    for (int i = object->ChildCount() - 1; i >= 0; --i) {
        Ref<Object> child = object->Child(i);
        if (!child->IsActive()) continue;
        if (auto hit = Search(child, child->BoundsIn(bounds), toWorld * child->LocalMatrix(bounds), point)) return hit;
    }
    return inside && TakesTouches(object) ? object : nullptr;
}

}  // namespace

Ref<Object> TouchableAt(Vec2 pixel) {
    auto canvases = Canvas::Shown();
    if (canvases.empty()) return {};
    Vec2 point(Camera::Main()->ScreenToWorld(pixel));
    for (const auto& canvas : canvases | std::views::reverse) {
        Ref<Object> top = canvas->object;
        if (auto hit = Search(top, top->Bounds(), top->WorldMatrix(), point)) return hit;
    }
    return {};
}
