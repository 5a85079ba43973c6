#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"

class EEGGraph;

/// Gives the three groups of graphs that can be recorded their heights, and hides the one on show for a while. All live
/// curves begin anew whenever somebody comes back to them or connects the headband again.
class EEG_Graph_Panel : public Component {
public:
    using Group = std::vector<Ref<EEGGraph>>;

    // Set in the scene. No group is empty.
    Group graphs_MentalState;
    Group graphs_ABDT;
    Group graphs_raw;
    float heightMentalStateLandscape = 110, heightMentalStatePortrait = 300;
    float heightABDTLandscape = 110, heightABDTPortrait = 250;
    float heightRawLandscape = 60, heightRawPortrait = 150;

    void UpdateLayout();
    /// Hides the group that is on show, or shows the one that was hidden last.
    void showGraphs(bool show);

    void WhenStarted() override { UpdateLayout(); }
    void EveryFrame() override;
    void WhenHidden() override { isLive = false; }
    void WhenPaused(bool /*paused*/) override { isLive = false; }

private:
    std::array<Group, 3> Groups() const { return {graphs_MentalState, graphs_ABDT, graphs_raw}; }
    void BeginAnew();

    int showedGraph = 0;
    /// The last frame showed the graphs, with a connected headband.
    bool isLive = false;
};
