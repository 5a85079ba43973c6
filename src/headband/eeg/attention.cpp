/*
 * Smooths the attention values that arrive and tallies the classifiers' verdicts, from which the
 * brain score is worked out. UpdateGate turns the recent counts of good channels into
 * b_AttentionActivated, and attention verdicts are tallied only while that is set. The tallies
 * grow until ResetBrainScore.
 */
#include <algorithm>
#include <numeric>

#include "engine/core/clock.h"
#include "headband/eeg/eeg_message.h"
#include "headband/eeg_handler.h"

namespace {

/// Oldest first. In single precision a steady value would come out a little higher, and pass a threshold that it
/// equals.
constexpr std::array SMOOTHING_WEIGHTS{0.1, 0.3, 0.6};
constexpr int CHANNELS_TO_OPEN_GATE = 2;
constexpr double LEAST_GATED_SHARE = 0.3;
/// A classifier sends a few values; more than these are taken too, but logged.
constexpr size_t MOST_CLASSIFIER_VALUES = 16;
constexpr size_t WORKLOAD_VERDICT = 2;

/// What comes then is shown, but counts for no play.
bool GameIsPaused() { return Clock::TimeScale() == 0; }

}  // namespace

void EEGHandler::UpdateGate() {
    // Higher indices are newer. The gate opens on two good channels in both of the last two
    // counts, but closes only after three counts of 0, so a short loss of contact does not shut
    // it: 2, 0, 0, 1 keeps it open.
    const auto& good = chokPastStatus;
    if (b_AttentionActivated) {
        b_AttentionActivated = good[3] > 0 || good[2] > 0 || good[1] > 0;
    } else {
        b_AttentionActivated = good[3] >= CHANNELS_TO_OPEN_GATE && good[2] >= CHANNELS_TO_OPEN_GATE;
    }
}

void EEGHandler::EEG_GetAttention(const std::string& text) {
    if (!b_startReceiving) return;
    StorePlausible(EEGMessage("EEG_GetAttention", text), EEG_Attention, ValuesCount());
    if (eegAttentionBackLog.size() == SMOOTHING_WEIGHTS.size()) eegAttentionBackLog.erase(eegAttentionBackLog.begin());
    // The back log takes the raw value, before the smoothed one overwrites EEG_Attention;
    // otherwise smoothed values would be smoothed again. It must also come before writeGraph,
    // whose writeToGraph reads the back log.
    eegAttentionBackLog.push_back(HighestAttention());
    writeGraph(true);

    if (std::optional<float> smoothed = SmoothedAttention()) EEG_Attention.fill(*smoothed);
    getEEGGraph(ATTENTION_GRAPH, HighestAttention());
    attentionReady = !GameIsPaused();
}

float EEGHandler::HighestAttention() const { return std::ranges::max(EEG_Attention); }

std::optional<float> EEGHandler::SmoothedAttention() const {
    // Until three values are there, callers make do with the raw one.
    if (eegAttentionBackLog.size() != SMOOTHING_WEIGHTS.size()) return std::nullopt;
    const std::vector<double> values(eegAttentionBackLog.begin(), eegAttentionBackLog.end());
    // The newest weighs the most: 40, 60, 80 give 4 + 18 + 48 = 70.
    return static_cast<float>(std::inner_product(values.begin(), values.end(), SMOOTHING_WEIGHTS.begin(), 0.0));
}

void EEGHandler::EEG_GetSVM_Attention(const std::string& text) {
    if (!b_startReceiving || GameIsPaused()) return;
    const auto values = EEGMessage("EEG_GetSVM_Attention", text).ReadLeniently(1, MOST_CLASSIFIER_VALUES);
    // Counted before the gate is asked, so that HasBrainScore can tell what share of the frames
    // came while it was open.
    ++SVM_AttentionFrameCounter;
    if (!b_AttentionActivated) return;
    ++SVM_Attention_counter;
    // A hit is a negative value: -0.7 becomes 70 and is held against the threshold. An unreadable
    // value is no hit.
    auto isHit = [](std::optional<float> value) { return value && *value * -100 > EEG_MIN_ATTENTION_THRESHOLD; };
    if (std::ranges::any_of(values, isHit)) ++SVM_Attention_total;
}

void EEGHandler::EEG_GetSVM_MWorkload(const std::string& text) {
    if (!b_startReceiving || GameIsPaused()) return;
    const auto values =
        EEGMessage("EEG_GetSVM_MWorkload", text).ReadLeniently(WORKLOAD_VERDICT + 1, MOST_CLASSIFIER_VALUES);
    ++SVM_MWorkload_counter;
    // Only the third value's sign decides. If it is missing or unreadable, the message still
    // counts in SVM_MWorkload_counter, but not in the total.
    if (values.size() > WORKLOAD_VERDICT && values[WORKLOAD_VERDICT].value_or(0) < 0) ++SVM_MWorkload_total;
}

void EEGHandler::ResetBrainScore() {
    SVM_AttentionFrameCounter = SVM_Attention_counter = SVM_Attention_total = 0;
    SVM_MWorkload_counter = SVM_MWorkload_total = 0;
}

// Of 100 frames, 30 with an open gate are too few and 31 are enough. Without frames 0 > 0 is
// false, which keeps GetBrainScore from dividing by zero.
bool EEGHandler::HasBrainScore() const { return SVM_Attention_counter > SVM_AttentionFrameCounter * LEAST_GATED_SHARE; }

float EEGHandler::GetBrainScore() const {
    if (!HasBrainScore()) return 0;
    // Whole-number division rounds down: 2 hits of 3 give 66.
    return static_cast<float>(std::clamp(SVM_Attention_total * 100 / SVM_Attention_counter, 0, 100));
}
