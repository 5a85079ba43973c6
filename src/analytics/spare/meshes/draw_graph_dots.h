#pragma once

#include <vector>

#include "analytics/spare/meshes/round_chart.h"

/// A round dot on each of a radar chart's values.
class DrawGraphDots : public RoundChart {
public:
    /// A dot's radius.
    float dotSize = 0.05f;
    /// By side. One that is missing is white.
    std::vector<Color> dotColors;

private:
    static constexpr int SEGMENTS = 24;

    void Build() override {
        for (int side = 0; side < numSides; ++side) {
            const Color tint = side < std::ssize(dotColors) ? dotColors[side] : Color::White;
            AddDisc(Vec3(PointOf(side), 0), dotSize, SEGMENTS, tint);
        }
    }
};
