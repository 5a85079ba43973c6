/*
 * Fills the polygon through the values' points with triangles from the pivot; a missing value
 * pulls its corner to the centre.
 */
#pragma once

#include "analytics/spare/meshes/round_chart.h"

/// A radar chart's filled shape.
class DrawGraph : public RoundChart {
    void Build() override {
        std::vector<Vec2> outline;
        for (int side = 0; side < numSides; ++side) outline.push_back(PointOf(side));
        AddFan({}, outline, Color::White);
    }
};
