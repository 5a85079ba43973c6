/*
 * Gives the sweep graph its blocks of raw signal, from the live or the recorded buffer, and names
 * the highest line of the spectrum.
 */
#include "headband/displays/graphs/draw_eeg_graph_ex.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "headband/eeg_handler.h"

namespace {

/// A line of the spectrum stands out when it is higher than this.
constexpr float DOMINANT_HEIGHT = 0.8f;

}  // namespace

bool DrawEEGGraphEX::TakeValues() {
    const bool isLive = !eegHandler->playRecording;
    // Live, no load is tried; in a playback it must succeed before the recorded buffer is read.
    if (eegHandler->isPlaybackPaused || (!isLive && !eegHandler->loadEXEEGGraphValues())) return false;
    TakeBlock(isLive ? eegHandler->EEGbuffer : eegHandler->EEGbufferRecord, isLive);
    return true;
}

float DrawEEGGraphEX::SpectrumLine(int bin) const {
    if (simulateSignal) return std::abs(std::sin(Radians(0.36f * static_cast<float>(bin)) + Clock::Now()));
    return Live(eegHandler->freqbuffer[channel * FREQ_BUFFER_SIZE + bin]);
}

void DrawEEGGraphEX::EveryFrame() {
    SweepGraph::EveryFrame();
    if (!freqNo || !eegHandler) return;
    std::array<float, FREQ_BUFFER_SIZE> lines;
    for (int bin = 0; bin < FREQ_BUFFER_SIZE; ++bin) lines[bin] = SpectrumLine(bin);
    const auto highest = std::ranges::max_element(lines);
    // Bin 0 is shown as 1 Hz, so a peak in bin 9 reads "10 Hz". Of equal peaks the lowest counts.
    freqNo->text = *highest > DOMINANT_HEIGHT ? std::to_string(highest - lines.begin() + 1) + " Hz" : "";
}
