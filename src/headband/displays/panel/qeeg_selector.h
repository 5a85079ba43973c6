#pragma once

#include <vector>

#include "engine/core/component.h"

class ButtonLook;

/// Shows one page of graphs at a time. The others are only faded out, so that their graphs go on taking values.
class QEEGSelector : public Component {
public:
    // Set in the scene, by page
    /// Each has an opacity group, and holds its graphs and its legend.
    std::vector<Ref<Object>> graphPanels;
    std::vector<Ref<ButtonLook>> tabs;
    std::vector<Ref<Object>> helpTexts;

    void ActivatePanel(int panel);
    void LoadCurrentPanel() { ActivatePanel(_currentPanel); }

    void WhenShown() override { LoadCurrentPanel(); }

private:
    int _currentPanel = 0;
};
