#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

/// A row of bars that moves on by one with each value that it is given. What lies above the threshold stands out in a
/// second colour.
class DrawEEGAttention : public Component {
public:
    // Set in the scene
    /// The lower parts, newest first.
    std::vector<Ref<Object>> attentionbars;
    /// The upper parts: as many, or none.
    std::vector<Ref<Object>> attentionbars_2;
    /// Of a full bar, and of the threshold.
    float height = 200;
    float threshold = 120;
    Color belowThresholdColor;
    Color aboveThresholdColor;

    void UpdateAttentionBar(float value, float maxValue);
    /// As a share of `height`. Bars keep their split until they next move.
    void SetThreshold(float value) { threshold = height * value; }
    void SetEEGBar(int index, float width, float total);

    void WhenStarted() override;

private:
    /// What it was given before its first showing is not wiped then.
    bool hasValues = false;
};
