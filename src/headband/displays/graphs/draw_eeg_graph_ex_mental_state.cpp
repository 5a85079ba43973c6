/*
 * Plots one mental state and keeps the markers and the label in step with it. After each value
 * taken and after a clearing, WhenValuesChanged places the markers from the window and then writes
 * the text.
 */
#include "headband/displays/graphs/draw_eeg_graph_ex_mental_state.h"

#include <fmt/core.h>

#include <algorithm>
#include <numeric>

#include "engine/canvas/label.h"
#include "headband/eeg_handler.h"
#include "shell/localization/localized.h"

std::optional<float> DrawEEGGraphEX_MentalState::RecordedValue() {
    if (!eegHandler->loadMentalGraphValues(mentalStateType)) return std::nullopt;
    return eegHandler->EEG_MentalStateBufferRecord[mentalStateType];
}

float DrawEEGGraphEX_MentalState::LiveValue() const { return eegHandler->EEG_MentalStateBuffer[mentalStateType]; }

float DrawEEGGraphEX_MentalState::AverageAt(int slot) const {
    // Lags one value behind: an average of 50 and a value of 100 in the slot before give 60 here.
    // At slot 0 it starts afresh from the value itself.
    return slot == 0 ? eegWindow[0] : 0.8f * rollAvg[slot - 1] + 0.2f * eegWindow[slot - 1];
}

void DrawEEGGraphEX_MentalState::WhenValuesChanged(int newestSlot) {
    CheckRange(newestSlot);
    if (!valueText) return;
    if (eegHandler->playRecording || (eegHandler->signalOK() && eegHandler->b_AttentionActivated)) {
        valueText->text = fmt::format("{:.0f} / 100", 100 * GetClampedValue(GetGraphValue(newestSlot)) / amplitude);
    } else {
        // A headband that has just begun to send, or to sit well, has no value yet.
        valueText->text = eegHandler->bufferReady && !eegHandler->signalOK() ? Localized("Waves_NoSignal") : "";
    }
}

void DrawEEGGraphEX_MentalState::CheckRange(int newestSlot) {
    // With an interval of 10, newest slot 20 covers slots 9 to 20 if all are measured. Slot 4
    // covers at most 5, as the span cannot reach back past slot 0.
    const int count = std::min({rangeInterval + 2, newestSlot + 1, MeasuredValues()});
    for (const Ref<Object>& marker : {highestRange, averageRange, lowestRange}) marker->SetActive(count > 0);
    // An empty span has no lowest value and no mean.
    if (count == 0) return;
    const std::span range(eegWindow.begin() + newestSlot + 1 - count, count);
    const auto [lowest, highest] = std::ranges::minmax(range);
    const float mean = std::accumulate(range.begin(), range.end(), 0.0f) / static_cast<float>(range.size());
    highestRange->at.y = GetClampedValue(HeightOf(highest));
    averageRange->at.y = GetClampedValue(HeightOf(mean));
    lowestRange->at.y = GetClampedValue(HeightOf(lowest));
}
