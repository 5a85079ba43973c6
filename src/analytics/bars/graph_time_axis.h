#pragma once

#include <vector>

#include "engine/core/component.h"

class MenuButtonState;

/// A row of tabs, each of which shows its own chart.
class GraphTimeAxis : public Component {
public:
    /// The selected tab.
    int timeAxis = 0;
    std::vector<Ref<MenuButtonState>> buttons;
    /// The charts, by tab. One that has no tab stays hidden.
    std::vector<Ref<Object>> quadrantPanels;
    /// Line i lies between tab i and the next; those beside the selected tab are hidden.
    std::vector<Ref<Object>> dividerLines;

    void SetTimeAxis(int type);
    /// Shows that tab without remembering it.
    void UpdatePanels(int tab);

    void WhenShown() override { UpdatePanels(timeAxis); }
};
