/*
 * Sets the heights of the graphs by the screen's orientation, switches one group off and on again,
 * and empties buffers and curves when live data begins. isLive holds the state of the last frame,
 * so that only the step from off to on clears anything. Hiding or pausing resets it, which makes
 * the next frame with a connection count as such a step.
 */
#include "headband/displays/panel/eeg_graph_panel.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/screen.h"
#include "headband/bluetooth_le.h"
#include "headband/displays/graphs/eeg_graph.h"
#include "headband/eeg_handler.h"

void EEG_Graph_Panel::UpdateLayout() {
    const auto setHeight = [](const Group& group, float landscape, float portrait) {
        for (const Ref<EEGGraph>& graph : group) graph->amplitude = Screen::IsLandscape() ? landscape : portrait;
    };
    setHeight(graphs_MentalState, heightMentalStateLandscape, heightMentalStatePortrait);
    setHeight(graphs_ABDT, heightABDTLandscape, heightABDTPortrait);
    setHeight(graphs_raw, heightRawLandscape, heightRawPortrait);
}

void EEG_Graph_Panel::showGraphs(bool show) {
    const auto groups = Groups();
    if (!show) {
        // The first graph stands for its whole group. If no group is on, showedGraph keeps its
        // index for the next call that shows.
        const auto shown = std::ranges::find_if(groups, [](const Group& group) { return group.front()->showGraph; });
        if (shown == groups.end()) return;
        showedGraph = static_cast<int>(shown - groups.begin());
    }
    for (const Ref<EEGGraph>& graph : groups[showedGraph]) graph->ShowGraph(show);
}

void EEG_Graph_Panel::EveryFrame() {
    const bool wasLive = std::exchange(isLive, BluetoothLE::IsConnected());
    if (isLive && !wasLive) BeginAnew();
}

void EEG_Graph_Panel::BeginAnew() {
    const auto eeg = EEGHandler::instance;
    if (!eeg || eeg->playRecording) return;
    // The graphs would take the last values once more.
    eeg->EEG_ClearBuffer();
    eeg->EEG_ClearFreqBuffer();
    eeg->EEG_ClearWaveBuffer();
    eeg->EEG_ClearFreqTypePowerBuffer();
    eeg->EEG_ClearMentalStateBuffer();
    for (const Ref<EEGGraph>& graph : object->All<EEGGraph>()) graph->ClearGraph();
}
