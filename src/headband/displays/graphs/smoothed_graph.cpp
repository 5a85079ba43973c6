/*
 * Keeps the last 100 values and their averages in two rings that share windowStart, the oldest
 * slot. TakeValues overwrites that slot, advances the start, and only then works out the average.
 * Draw reads both rings from the first measured value on, and slides them left with frameCount
 * until the next value comes.
 */
#include "headband/displays/graphs/smoothed_graph.h"

#include <algorithm>
#include <utility>

#include "engine/core/chance.h"
#include "engine/math/maths.h"
#include "headband/displays/graphs/line_mesh.h"
#include "headband/eeg_handler.h"

void SmoothedGraph::WhenShown() {
    if (eegHandler) eegHandler->EEG_Start();
    EEGGraph::WhenShown();
}

void SmoothedGraph::WhenHidden() {
    if (eegHandler) eegHandler->EEG_Stop();
}

bool SmoothedGraph::TakeValues() {
    if (eegHandler->isPlaybackPaused) return false;
    const std::optional<float> value = eegHandler->playRecording ? RecordedValue() : Live(LiveValue());
    if (!value) return false;
    // From 99 the start goes on to 0. It must advance before the average is taken, because
    // MeasuredValues counts back from it.
    const int newest = std::exchange(windowStart, (windowStart + 1) % WINDOW_SIZE);
    eegWindow[newest] = simulateSignal ? Chance::Between(0.0f, maxValue) : *value;
    rollAvg[newest] = MeasuredValues() > 1 ? AverageAt(newest) : eegWindow[newest];
    WhenValuesChanged(newest);
    return true;
}

void SmoothedGraph::UpdateEEGSignal(float value) {
    eegWindow[windowStart] = Pushed(value);
    windowStart = (windowStart + 1) % WINDOW_SIZE;
}

void SmoothedGraph::ForgetValues() {
    eegWindow = rollAvg = {};
    WhenValuesChanged(windowStart);
}

int SmoothedGraph::MeasuredValues() const {
    // Zeros are dropped from the oldest on, but not between values: a window that ends in 5, 0, 7,
    // with only zeros before, counts 3.
    int count = WINDOW_SIZE;
    while (count > 0 && At(eegWindow, windowStart - count) == 0) --count;
    return count;
}

float SmoothedGraph::GetClampedValue(float height) const { return std::clamp(height, 0.0f, amplitude); }

Vec2 SmoothedGraph::CatmullRomSpline(float t, Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    const Vec2 square = 2.0f * a - 5.0f * b + 4.0f * c - d;
    const Vec2 cube = 3.0f * (b - c) + d - a;
    // The slope at b is half of c - a, and at c half of d - b, so neighbouring pieces meet without
    // a kink.
    return b + 0.5f * t * (c - a + t * (square + t * cube));
}

void SmoothedGraph::Draw(LineMesh& line) const {
    const int first = WINDOW_SIZE - MeasuredValues();
    DrawCurve(line, eegWindow, first, lineWidth, baseColors[0]);
    DrawCurve(line, rollAvg, first, redLineWidth, baseColors[1]);
}

void SmoothedGraph::DrawCurve(LineMesh& line, const Window& values, int first, float halfWidth, Color color) const {
    const float slide = frameCount / FRAME_RATE;
    // Counted from the oldest value. Beyond either end the curve repeats the value there.
    const auto control = [&](int i) {
        // As the slide nears 1, value i nears interval * i, which is its place as i - 1 after the
        // next taking, so nothing jumps. With nothing measured, first is 100, past the last index,
        // hence the min.
        return Vec2(
            interval * (static_cast<float>(i + 1) - slide),
            HeightOf(At(values, windowStart + std::clamp(i, std::min(first, WINDOW_SIZE - 1), WINDOW_SIZE - 1))));
    };
    // The curve can overshoot the values it passes through, so its points are clamped and not just
    // the values.
    const auto clamped = [&](Vec2 point) { return Vec2(point.x, GetClampedValue(point.y)); };

    line.MoveTo(clamped(control(first)));
    for (int piece = first; piece < WINDOW_SIZE - 1; ++piece) {
        const Vec2 p0 = control(piece - 1), p1 = control(piece), p2 = control(piece + 1), p3 = control(piece + 2);
        for (int step = 1; step <= steps; ++step)
            line.LineTo(clamped(CatmullRomSpline(Ratio(step, steps), p0, p1, p2, p3)), halfWidth, color);
    }
}
