#pragma once

#include <vector>

#include "engine/core/component.h"

/// A group of panels that are shown by their number.
class PanelManager : public Component {
public:
    std::vector<Ref<Object>> listPanels;

    void HideAllPanels() {
        for (const auto& panel : listPanels) panel->Hide();
    }

    /// The others stay as they are. Throws for a number that no panel has.
    void ShowPanel(int index) { listPanels.at(index)->Show(); }
};
