#pragma once

#include <array>

#include "engine/core/component.h"

class LineStrip;
class Picture;

/// The picture of a bicycle and its rider. Its pivot lies midway between the axles.
class RiderFigure : public Component {
public:
    enum class BicycleType { Tricycle, Normal, Fast };

    /// In its own units.
    static constexpr float WHEEL_RADIUS = 36;
    static constexpr float HALF_WHEELBASE = 54;

    // Set in the scene
    std::array<Ref<Object>, 3> wheels;
    std::array<Ref<LineStrip>, 2> legs;
    Ref<Picture> frame, body;

    void SetType(BicycleType type);
    /// Turns the wheels forwards by so many degrees, and the pedals with them.
    void Roll(float degrees);
    /// Lets go of the handlebar and raises the arms.
    void Cheer();

private:
    float rolled = 0;
};

Ref<RiderFigure> AddRiderFigure(Ref<Object> parent, const Placement& placement);
