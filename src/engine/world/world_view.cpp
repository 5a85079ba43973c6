/*
 * Shows a flat world through a window by moving, scaling and turning the world object instead of a
 * camera. Each setter stores its value and places the world anew from all three, so their order
 * does not matter. Seen runs the same mapping backwards.
 */
#include "engine/world/world_view.h"

#include <cmath>
#include <glm/common.hpp>

#include "engine/canvas/clip.h"
#include "engine/math/maths.h"

namespace {

Vec2 Turned(Vec2 point, float degrees) {
    const Vec2 across(std::cos(Radians(degrees)), std::sin(Radians(degrees)));
    return across * point.x + Vec2(-across.y, across.x) * point.y;
}

}  // namespace

void WorldView::LookAt(Vec2 point) {
    pointOfView = point;
    PlaceWorld();
}

void WorldView::SetZoom(float unitsPerWorldUnit) {
    zoom = unitsPerWorldUnit;
    PlaceWorld();
}

void WorldView::SetRoll(float degrees) {
    roll = degrees;
    PlaceWorld();
}

void WorldView::PlaceWorld() {
    world->SetScale(zoom);
    world->rotation = -roll;
    // This brings the point of view to the world's anchor: at zoom 2 without roll, (3, 1) is
    // scaled to (6, 2), and the offset (-6, -2) cancels it.
    world->at = Turned(-pointOfView * zoom, -roll);
}

Rect WorldView::Seen() const {
    const Rect window = object->Bounds();
    const auto corner = [&](Vec2 share) { return pointOfView + Turned(window.At(share) / zoom, roll); };
    Rect seen{corner({0, 0}), corner({0, 0})};
    // With a roll, any corner may be the outermost, so all four are taken in.
    for (Vec2 share : {Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)})
        seen = {glm::min(seen.min, corner(share)), glm::max(seen.max, corner(share))};
    return seen;
}

Ref<WorldView> AddWorldView(Ref<Object> parent, std::string name, float unitsPerWorldUnit, const Placement& placement) {
    auto window = parent->AddChild(std::move(name), placement);
    window->Add<Clip>();
    auto view = window->Add<WorldView>();
    view->world = window->AddChild("World", {.anchors = Anchors::At(window->pivot.x, window->pivot.y)});
    // SetZoom places the world at once, so `world` must be set before.
    view->SetZoom(unitsPerWorldUnit);
    return view;
}
