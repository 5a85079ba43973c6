#pragma once

#include <deque>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Label;
class Picture;

/// The signal-strength meter of a scanned headband: bars that follow each sample, and a steadier number. A headband
/// that has gone out of range has to come half-way back before it counts again.
class StrengthLevelUI : public Component {
public:
    static constexpr size_t AVERAGE_STRENGTH_SAMPLECOUNT = 9;
    static constexpr int NO_READING = -999;

    // Set in the scene
    /// Lowest first. All that are lit take the colour of the highest of them.
    std::vector<Ref<Picture>> fills;
    std::vector<Color> colors;
    /// Hidden while there is no reading.
    Ref<Label> strengthText;

    std::deque<float> strengthValueQueue;
    /// In whole dBm.
    int StrengthLevel = 0;

    /// `newInstance` forgets the earlier samples.
    void UpdateStrength(float value, float min, float max, bool newInstance);
    /// The next sample is taken as a headband's first.
    void ForgetSamples();
    void AddValueToStrengthQueue(float value);
    /// Of an even number of values, the upper middle one.
    static float GetArrayMedianAverage(std::vector<float> array);

private:
    void LightBars(float share);
    int LevelOf(float median, float min, float max) const;
};
