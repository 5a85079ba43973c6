#pragma once

#include <array>

#include "engine/core/component.h"
#include "engine/math/color.h"

/// A line through the last samples that it was given, the oldest at the left. The object needs a `FlatMesh`.
class DrawEEGGraph : public Component {
public:
    static constexpr int WINDOW_SIZE = 90;

    // Set in the scene
    std::array<Color, 1> baseColors;
    /// Half the line's thickness.
    float lineWidth = 5;
    float interval = 10;
    float amplitude = 10;

    void UpdateEEGSignal(float value);
    void ResetWindowStart() { windowStart = 0; }
    /// For a demonstration: gives it a made-up sample in every frame.
    Routine UpdateWave();
    void UpdateGraph();

    void EveryFrame() override { UpdateGraph(); }

private:
    std::array<float, WINDOW_SIZE> eegWindow{};
    int windowStart = 0;
};
