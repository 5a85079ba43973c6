/*
 * Draws the spectrum afresh in each frame; the bins of channel 2, for example, begin at 200 in the
 * handler's buffer.
 */
#include "headband/displays/graphs/draw_eeg_graph_freq.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "headband/displays/graphs/line_mesh.h"
#include "headband/eeg_handler.h"

void DrawEEGGraph_Freq::Draw(LineMesh& line) const {
    if (!eegHandler) return;
    for (int bin = 0; bin < BUFFER_SIZE; ++bin) {
        const auto place = static_cast<float>(bin);
        const float value = simulateSignal ? std::abs(std::sin(Radians(3.6f * place) + Clock::Now()))
                                           : Live(eegHandler->freqbuffer[channel * BUFFER_SIZE + bin]);
        // Each bar begins with a MoveTo, or a joint would tie it to the bar before.
        line.MoveTo({interval * place, 0});
        line.LineTo({interval * place, value * amplitude}, lineWidth, baseColors[0]);
    }
}
