/*
 * Maps between screen pixels and the flat part of the world that the camera sees; both directions
 * go through View.
 */
#include "engine/canvas/camera.h"

#include "engine/canvas/screen.h"
#include "engine/core/scenes.h"

namespace {

constexpr float DISTANCE_FROM_CANVASES = 10;

}  // namespace

Ref<Camera> Camera::Main() {
    static Ref<Camera> main;
    // The reference is kept between calls and looked up again once its camera has gone.
    if (!main) main = Scenes::Find<Camera>();
    if (!main) {
        Ref<Object> holder = Scenes::Current()->AddChild("Main Camera");
        holder->z = -DISTANCE_FROM_CANVASES;
        main = holder->Add<Camera>();
    }
    return main;
}

Rect Camera::View() const {
    Vec2 centre(object->WorldPosition());
    // On a screen twice as wide as high, a size of 6 shows 24 by 12 world units.
    Vec2 half = Vec2(Screen::Aspect(), 1) * orthographicSize;
    return {centre - half, centre + half};
}

Vec3 Camera::ScreenToWorld(Vec2 pixel) const { return {View().At(pixel / Screen::Size()), 0}; }

Vec3 Camera::ScreenToWorld(Vec2 pixel, float distance) const {
    return {Vec2(ScreenToWorld(pixel)), object->WorldPosition().z + distance};
}

Vec2 Camera::WorldToScreen(Vec3 point) const {
    Rect view = View();
    return (Vec2(point) - view.min) / view.Size() * Screen::Size();
}
