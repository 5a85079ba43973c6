#include "headband/displays/graphs/draw_eeg_graph_ex_abdt.h"

#include "headband/eeg_handler.h"

std::optional<float> DrawEEGGraphEX_ABDT::RecordedValue() {
    if (!eegHandler->loadABDTGraphValues(freqType)) return std::nullopt;
    return eegHandler->EEG_FreqTypePowerRecord[freqType];
}

float DrawEEGGraphEX_ABDT::LiveValue() const { return eegHandler->EEG_FreqTypePower[freqType]; }

float DrawEEGGraphEX_ABDT::AverageAt(int slot) const {
    return (At(eegWindow, slot - 1) + At(eegWindow, slot - 2) + At(eegWindow, slot - 3)) / 3;
}
