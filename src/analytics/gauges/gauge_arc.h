#pragma once

#include "engine/core/component.h"

class LineStrip;

/// A gauge's dial: a track over two thirds of a circle, filled from the left up to a bead.
class GaugeArc : public Component {
public:
    static constexpr float RADIUS = 90;

    Ref<LineStrip> fill;
    Ref<Object> bead;

    /// From 0 to 1.
    void SetFill(float share);
};

/// An empty dial around the placement's pivot.
Ref<GaugeArc> AddGaugeArc(Ref<Object> parent, const Placement& placement);
