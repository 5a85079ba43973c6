/*
 * Shows one tab's chart by comparing the index of each part with the selected tab.
 */
#include "analytics/bars/graph_time_axis.h"

#include "shell/menu/menu_button_state.h"

void GraphTimeAxis::SetTimeAxis(int type) {
    timeAxis = type;
    UpdatePanels(type);
}

void GraphTimeAxis::UpdatePanels(int tab) {
    for (int i = 0; i < std::ssize(buttons); ++i) buttons[i]->UpdateState(i == tab, false);
    for (int i = 0; i < std::ssize(quadrantPanels); ++i)
        quadrantPanels[i]->SetActive(i == tab && i < std::ssize(buttons));
    for (int i = 0; i < std::ssize(dividerLines); ++i) dividerLines[i]->SetActive(i != tab && i != tab - 1);
}
