#pragma once

#include "engine/core/component.h"
#include "engine/math/color.h"

/// Looks along z at the plane of the canvases, without perspective.
class Camera : public Component {
public:
    /// Half of the height that it sees, in world units.
    float orthographicSize = 6;
    /// In degrees. It has no effect on a view without perspective.
    float fieldOfView = 60;
    /// What shows where nothing is drawn.
    Color background = Color::White;

    /// The camera of the scene that stands or is being built. A scene that has none is given a "Main Camera".
    static Ref<Camera> Main();

    /// The part of the world that fills the screen.
    Rect View() const;
    bool Sees(const Rect& worldBounds) const { return View().Overlaps(worldBounds); }

    /// The point under that pixel in the plane of the canvases, where z is 0.
    Vec3 ScreenToWorld(Vec2 pixel) const;
    /// The point under that pixel at a distance from the camera.
    Vec3 ScreenToWorld(Vec2 pixel, float distance) const;
    Vec2 WorldToScreen(Vec3 point) const;
};
