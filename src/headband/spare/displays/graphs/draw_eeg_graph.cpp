#include "headband/spare/displays/graphs/draw_eeg_graph.h"

#include <cmath>

#include "engine/canvas/flat_mesh.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "headband/displays/graphs/line_mesh.h"

void DrawEEGGraph::UpdateEEGSignal(float value) {
    eegWindow[windowStart] = std::isnan(value) ? 0 : value;
    windowStart = (windowStart + 1) % WINDOW_SIZE;
}

Routine DrawEEGGraph::UpdateWave() {
    while (true) {
        const float slow = std::sin(Chance::Between(1.0f, 1.2f) * Clock::RealNow());
        const float fast = std::cos(Chance::Between(2.0f, 2.2f) * Clock::RealNow());
        UpdateEEGSignal(slow * 0.5f + fast * Chance::Between(-1.0f, 1.0f));
        co_await NextFrame();
    }
}

void DrawEEGGraph::UpdateGraph() {
    LineMesh line(Get<FlatMesh>());
    for (int i = 0; i < WINDOW_SIZE; ++i) {
        const Vec2 point(interval * static_cast<float>(i),
                         eegWindow[(windowStart + i) % WINDOW_SIZE] * amplitude + 0.5f);
        if (i == 0) line.MoveTo(point);
        line.LineTo(point, lineWidth, baseColors[0]);
    }
}
