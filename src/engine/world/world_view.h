#pragma once

#include "engine/core/component.h"

/// A clipped rectangle that looks onto a flat world. What lies in `world` is placed and sized in world units.
class WorldView : public Component {
public:
    Ref<Object> world;

    /// The point of the world that is seen at the view's pivot.
    Vec2 PointOfView() const { return pointOfView; }
    void LookAt(Vec2 point);
    /// So many of the view's units to one of the world.
    void SetZoom(float unitsPerWorldUnit);
    /// Turns the eye anticlockwise, so that the world is seen turning the other way.
    void SetRoll(float degrees);

    /// The upright rectangle of the world that holds all that can be seen.
    Rect Seen() const;
    /// Whether a part of the object's rectangle lies in the view's.
    bool Sees(Ref<Object> thing) const { return thing->WorldBounds().Overlaps(object->WorldBounds()); }

private:
    void PlaceWorld();

    Vec2 pointOfView;
    float zoom = 1;
    float roll = 0;
};

Ref<WorldView> AddWorldView(Ref<Object> parent, std::string name, float unitsPerWorldUnit,
                            const Placement& placement = Filling());
