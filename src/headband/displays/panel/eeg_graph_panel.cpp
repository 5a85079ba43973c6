#include "headband/displays/panel/eeg_graph_panel.h"

#include <algorithm>

#include "engine/canvas/screen.h"
#include "headband/displays/graphs/eeg_graph.h"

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
        const auto shown = std::ranges::find_if(groups, [](const Group& group) { return group.front()->showGraph; });
        if (shown == groups.end()) return;
        showedGraph = static_cast<int>(shown - groups.begin());
    }
    for (const Ref<EEGGraph>& graph : groups[showedGraph]) graph->ShowGraph(show);
}
