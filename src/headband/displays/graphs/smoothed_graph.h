#pragma once

#include <optional>

#include "headband/displays/graphs/eeg_graph.h"

/// A value that comes once a second, as a smooth curve, and its running average as a thicker one in the second colour.
/// The headband streams while such a graph is shown; hiding any one of them stops the stream for all.
class SmoothedGraph : public EEGGraph {
public:
    static constexpr int WINDOW_SIZE = 100;

    // Set in the scene
    /// The value at full scale; unless it is above 0, that is 1.
    float maxValue = 0;
    /// Half the thickness of the average.
    float redLineWidth = 1.5f;
    /// Points of the curve from one value to the next.
    int steps = 5;

    void ResetWindowStart() { windowStart = 0; }
    void UpdateEEGSignal(float value);

    /// The heights of a slot's value and average. The index wraps.
    float GetGraphValue(int index) const { return HeightOf(At(eegWindow, index)); }
    float GetRollingAvg(int index) const { return HeightOf(At(rollAvg, index)); }
    float GetClampedValue(float height) const;
    /// The curve that passes `b` at 0 and `c` at 1.
    static Vec2 CatmullRomSpline(float t, Vec2 a, Vec2 b, Vec2 c, Vec2 d);

    void WhenShown() override;
    void WhenHidden() override;

protected:
    using Window = std::array<float, WINDOW_SIZE>;

    SmoothedGraph() { lineWidth = 1; }

    /// The next value of the playback, or none at its end.
    virtual std::optional<float> RecordedValue() = 0;
    virtual float LiveValue() const = 0;
    /// The running average for a slot that has just been written. At least one value was measured before it.
    virtual float AverageAt(int slot) const = 0;
    virtual void WhenValuesChanged(int /*newestSlot*/) {}

    /// The newest ones, from the first that was not 0: before it nothing was measured, and the lane stays plain.
    int MeasuredValues() const;
    static float At(const Window& window, int index) { return window[(index + WINDOW_SIZE) % WINDOW_SIZE]; }
    float HeightOf(float value) const { return maxValue > 0 ? value * amplitude / maxValue : value * amplitude; }

    Window eegWindow{};
    Window rollAvg{};

private:
    bool TakeValues() override;
    void ForgetValues() override;
    void Draw(LineMesh& line) const override;
    void DrawCurve(LineMesh& line, const Window& values, int first, float halfWidth, Color color) const;

    /// The slot of the oldest value, which the next one replaces.
    int windowStart = 0;
};
