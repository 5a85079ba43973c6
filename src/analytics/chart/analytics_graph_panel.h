#pragma once

#include <vector>

#include "engine/core/component.h"

class AnalyticsGraph;
class ButtonLook;

/// The progress tab's view of one skill. While it is shown, the back key leads to the overview.
class AnalyticsGraphPanel : public Component {
public:
    // Set in the scene
    std::vector<Ref<AnalyticsGraph>> graphs;
    /// The overview, whose place this view takes.
    Ref<Object> GaugeGraph;
    /// By component.
    std::vector<Ref<ButtonLook>> skillBeads;

    void EnableSelf();
    void DisableSelf();
    void UpdateGraphs(int category);

    void WhenShown() override;
    void WhenHidden() override;
    void WhenPaused(bool paused) override;

private:
    Routine UpdateGraphBackground();

    int pre_category = 0;
};
