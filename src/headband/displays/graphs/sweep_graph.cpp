/*
 * Keeps a ring of samples as shares of full scale and draws it from the oldest to the newest. For
 * this, windowStart is both the place of the next write and the place where drawing begins.
 * Between two blocks the ring stays put and Moved() shifts the point where reading starts.
 */
#include "headband/displays/graphs/sweep_graph.h"

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"
#include "headband/displays/graphs/line_mesh.h"

void SweepGraph::TakeBlock(std::span<const float> block, bool isLive) {
    for (int i = 0; i < BUFFER_SIZE; ++i) {
        float sample = block[channel * BUFFER_SIZE + i];
        if (isLive) sample = Live(sample);
        if (simulateSignal) sample = simulatedHeight * std::sin(Radians(static_cast<float>(i * 360 / BUFFER_SIZE)));
        eegWindow[(windowStart + i) % WINDOW_SIZE] = sample / fullScale;
    }
    // With 1000 places and blocks of 250 it goes 0, 250, 500, 750 and back to 0: from 500 the sum
    // is exactly 1000 and still passes, from 750 it is 1250.
    windowStart = windowStart + 2 * BUFFER_SIZE <= WINDOW_SIZE ? windowStart + BUFFER_SIZE : 0;
}

void SweepGraph::UpdateEEGSignal(float value) {
    eegWindow[windowStart] = Pushed(value);
    windowStart = (windowStart + 1) % WINDOW_SIZE;
}

void SweepGraph::Draw(LineMesh& line) const {
    const int moved = Moved();
    for (int i = 0; i < WINDOW_SIZE; ++i) {
        // At the right the next block is still to arrive, and what has left at the left must not come back there.
        const float share = i < WINDOW_SIZE - moved ? eegWindow[(windowStart + moved + i) % WINDOW_SIZE] : 0;
        const Vec2 point(interval * static_cast<float>(i), std::clamp(share, -1.0f, 1.0f) * amplitude + 0.5f);
        if (i == 0) line.MoveTo(point);
        line.LineTo(point, lineWidth, baseColors[std::abs(share) < 1 ? 0 : 1]);
    }
}

void SweepGraph::AfterDrawing() {
    for (int i = 0; i < gap; ++i) eegWindow[(windowStart + Moved() + i) % WINDOW_SIZE] = 0;
}
