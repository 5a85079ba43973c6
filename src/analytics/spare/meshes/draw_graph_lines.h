#pragma once

#include "analytics/spare/meshes/round_chart.h"

/// A radar chart's rings, or the outline of its values.
class DrawGraphLines : public RoundChart {
public:
    /// The outermost ring has the radius 1, whatever the values.
    bool fixedRadius = true;
    int numRings = 1;
    float thickness = 0.01f;

private:
    void Build() override;
};
