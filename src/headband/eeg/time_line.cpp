/*
 * Builds the time line of a play: attention, workload and events, each entry stamped with the
 * seconds since startingTime. The message handlers call writeGraph, and writeToGraph is subscribed
 * to it only while tracking runs. Pauses are taken out by moving startingTime forward, so
 * SecondsTracked needs to know nothing of them. Events are added directly, not through writeGraph.
 */
#include <utility>

#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"
#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"
#include "headband/mental_state_data_handler.h"

namespace {

constexpr float TOP_ATTENTION = 100;
constexpr Color PURE_GREEN{0, 1, 0, 1};
constexpr Color PURE_RED{1, 0, 0, 1};

Color MarkerColor(Color asked) {
    // Only the exact colours are replaced, alpha included; others pass unchanged.
    if (asked == PURE_GREEN) return EEGHandler::SUCCESS_MARKER;
    if (asked == PURE_RED) return EEGHandler::ERROR_MARKER;
    return asked;
}

}  // namespace

void EEGHandler::initGraphTracking() {
    startingTime = DateTime::UtcNow();
    // A pause left from the play before would otherwise shift the new start in
    // resumeGraphTracking.
    pauseTime.reset();
    attentionGraphValues.Begin();
    mentalWLGraphValues.Begin();
    interestingGraphValues.Begin();
    resumeGraphTracking();
}

void EEGHandler::pauseGraphTracking() {
    writeGraph.Clear();
    pauseTime = DateTime::UtcNow();
}

void EEGHandler::resumeGraphTracking() {
    // Resuming without a pause must not subscribe twice, or each point would be written twice.
    writeGraph.Clear();
    writeGraph += {this, &EEGHandler::writeToGraph};
    // Started at 0, paused at 10 and resumed at 25 s, the start moves to 15, so that tracking goes
    // on at 10 s.
    if (pauseTime) startingTime = startingTime.AddMilliseconds((DateTime::UtcNow() - *pauseTime).milliseconds);
    pauseTime.reset();
}

void EEGHandler::WhenPaused(bool paused) {
    // If tracking was already paused, pausedWithApp stays false, and the app's return does not
    // resume what the game itself had paused.
    if (paused && writeGraph.Count() > 0) {
        pauseGraphTracking();
        pausedWithApp = true;
    } else if (!paused && std::exchange(pausedWithApp, false)) {
        resumeGraphTracking();
    }
}

void EEGHandler::stopGraphTracking() {
    // Adds a closing point to both curves, so that they reach the end of the play.
    writeToGraphAfter(true);
    writeToGraphAfter(false);
    writeGraph.Clear();
}

void EEGHandler::increaseLevel() {
    // The three series open their rounds together, so that one number stands for the same round in
    // each.
    attentionGraphValues.OpenNext();
    mentalWLGraphValues.OpenNext();
    interestingGraphValues.OpenNext();
}

void EEGHandler::writeToGraph(bool isAttention) {
    // writeGraph(true) comes before EEG_Attention is overwritten, so the smoothing is worked out
    // here from the back log. With fewer than three values the raw one is taken.
    WritePoint(isAttention, SmoothedAttention().value_or(HighestAttention()));
}

void EEGHandler::writeToGraphAfter(bool isAttention) {
    // The game has taken `EEG_Attention` and cleared it.
    const float attention = eegAttentionBackLog.empty() ? 0 : eegAttentionBackLog.back();
    if (BluetoothLE::IsConnected()) WritePoint(isAttention, attention);
}

void EEGHandler::WritePoint(bool isAttention, float attention) {
    if (isAttention) {
        // Attention is capped at 100, and workload is held between 0 and 1, the scales that the
        // plot expects.
        attentionGraphValues.Add({std::min(attention, TOP_ATTENTION), SecondsTracked()});
    } else {
        mentalWLGraphValues.Add({Clamp01(EEG_MentalStateBuffer[WORKLOAD]), SecondsTracked()});
    }
}

void EEGHandler::writeInterestingToGraph(const std::string& eventName, int eventType, Color eventColor,
                                         bool collectForSessionEvents) {
    // Before tracking has begun the event is dropped altogether, and is not collected for the
    // session either.
    if (!interestingGraphValues.HasBegun()) return Log::Info("Interesting Graph Values Nodes not initialized yet");
    interestingGraphValues.Add({eventName, SecondsTracked(), MarkerColor(eventColor), eventType});
    if (auto recorder = MentalStateDataHandler::instance; recorder && collectForSessionEvents)
        recorder->CollectSessionEvents(fmt::format("{},{}|", Numbers::Format(SecondsTracked(), "N1"), eventName));
}

double EEGHandler::SecondsTracked() const { return (DateTime::UtcNow() - startingTime).TotalSeconds(); }
