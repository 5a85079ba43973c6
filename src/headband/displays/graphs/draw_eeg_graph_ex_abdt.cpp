/*
 * Reads one band's power by its index, from the recording or the live stream.
 */
#include "headband/displays/graphs/draw_eeg_graph_ex_abdt.h"

#include <algorithm>

#include "headband/eeg_handler.h"

std::optional<float> DrawEEGGraphEX_ABDT::RecordedValue() {
    if (!eegHandler->loadABDTGraphValues(freqType)) return std::nullopt;
    return eegHandler->EEG_FreqTypePowerRecord[freqType];
}

float DrawEEGGraphEX_ABDT::LiveValue() const { return eegHandler->EEG_FreqTypePower[freqType]; }

float DrawEEGGraphEX_ABDT::AverageAt(int slot) const {
    // With two measured values it averages one. TakeValues calls this only from two on, so the
    // count is not zero.
    const int count = std::min(3, MeasuredValues() - 1);
    float sum = 0;
    for (int ago = 1; ago <= count; ++ago) sum += At(eegWindow, slot - ago);
    return sum / static_cast<float>(count);
}
