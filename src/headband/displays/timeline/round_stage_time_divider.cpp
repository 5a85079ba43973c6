/*
 * Decides when the timeline is laid out and at which zoom, and fetches the play's data. A layout
 * goes through SetZoom, which measures the window, to getStatistics, which reads curves and
 * markers anew and hands over to populateTimeGraph. It is set off by the start, a changed window
 * size or the zoom button; requests of the last two kinds are dropped while
 * stillChangingResolution is set.
 */
#include "headband/displays/timeline/round_stage_time_divider.h"

#include <utility>

#include "engine/core/log.h"
#include "gameframework/game/game.h"
#include "gameframework/progress/main_game.h"
#include "shell/localization/localize_text.h"

namespace {

/// The catalogue's graph types: a game that the headband steers, and one that can be played without it.
constexpr int STEERED_GAME = 1;
constexpr int MEASURED_GAME = 2;

int GraphTypeOfGame() {
    // Game numbers count from 1, so game 3 reads entry 2. A number outside the catalogue gives 0,
    // a type without a timeline.
    const int index = Game::c_gameID - 1;
    return index >= 0 && index < std::ssize(MainGame::graphType) ? MainGame::graphType[index] : 0;
}

}  // namespace

bool RoundStageTimeDivider::GameHasTimeline() {
    return GraphTypeOfGame() == STEERED_GAME || GraphTypeOfGame() == MEASURED_GAME;
}

void RoundStageTimeDivider::WhenStarted() {
    originalLineWidth = lineWidth;
    originalTimeInterval = timeInterval;
    zoomOut();
}

void RoundStageTimeDivider::EveryFrame() {
    const Vec2 size = brainGaugeMask->MeasuredSize();
    // Stores the new size and leaves if nothing changed. Otherwise the waiting layout is replaced
    // by one due in 0.1 seconds, so a window that changes frame after frame is laid out once, when
    // it has settled.
    if (std::exchange(windowSize, size) == size) return;
    StopAllRoutines();
    StartRoutine(changeResolutionCoroutine());
}

// A layout that was still due when the timeline was closed has ended with its routine.
void RoundStageTimeDivider::WhenHidden() { windowSize = laidOutSize; }

Routine RoundStageTimeDivider::changeResolutionCoroutine() {
    co_await RealSeconds(0.1f);
    changeResolution(true);
}

void RoundStageTimeDivider::changeResolution(bool redrawSame) {
    if (stillChangingResolution) return Log::Info("Still changing resolution");
    Log::Info("Changing resolution");
    stillChangingResolution = true;
    // True keeps the zoom and false flips it: zoomed in, false == true stays false, and false ==
    // false gives true, zoomed out.
    SetZoom(isZoomOut == redrawSame);
}

void RoundStageTimeDivider::zoomOut() { SetZoom(true); }

void RoundStageTimeDivider::zoomIn() { SetZoom(false); }

void RoundStageTimeDivider::SetZoom(bool out) {
    isZoomOut = out;
    zoomCaption->UpdateKey(out ? "BrainGraph_Zoom" : "BrainGraph_Whole");
    // Both are set, so that EveryFrame does not ask for another layout at this same size.
    windowSize = laidOutSize = brainGaugeMask->MeasuredSize();
    origin = {spaceHorizontal->LocalPosition().x, lowBenchMark->LocalPosition().y};
    benchMarkVOffset = topBenchMark->LocalPosition().y - origin.y;
    benchMarkHOffset = (out ? endOfScreen : spaceMeasuring)->LocalPosition().x - origin.x;
    getStatistics();
}

void RoundStageTimeDivider::getStatistics() {
    const auto eeg = EEGHandler::instance;
    if (!eeg || !GameHasTimeline()) return;
    roundsOrTime->UpdateKey("BrainGraph_Time");
    grabGraph = eeg->grabAttentionGraphRound(1).value_or(Curve());
    grabGraphMW = eeg->grabMentalWLGraphRound(1).value_or(Curve());
    grabInterestingGraph = eeg->grabInterestingGraphRound(1).value_or(std::vector<EEGHandler::interesting>());
    printGrabGraph();
    if (GraphTypeOfGame() == MEASURED_GAME && grabGraph.empty()) return Log::Info("Grab graph is null");
    populateTimeGraph();
}

void RoundStageTimeDivider::printGrabGraph() const {
    const auto listed = [](const auto& entries, auto field) {
        std::string text;
        for (const auto& entry : entries) text += fmt::format(" {:.1f}:{}", entry.time, entry.*field);
        return text;
    };
    Log::Info("Attention{}", listed(grabGraph, &EEGHandler::valueTime::value));
    Log::Info("Workload{}", listed(grabGraphMW, &EEGHandler::valueTime::value));
    Log::Info("Markers{}", listed(grabInterestingGraph, &EEGHandler::interesting::eventName));
}

void RoundStageTimeDivider::ShowGraph(bool shown) {
    brainGraph->SetActive(shown);
    // Zoomed in, the button stays as the way back; zoomed out, it is offered only if zooming would
    // widen the graph.
    zoomButton->SetActive(shown && (!isZoomOut || ZoomingWidens()));
    notEnoughDataText->SetActive(!shown);
}
