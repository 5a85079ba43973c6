/*
 * Compares each page's index with the chosen one and sets fading, input, graphs, tab and help text
 * from the result, so the three lists must have the same length and order.
 */
#include "headband/displays/panel/qeeg_selector.h"

#include "engine/canvas/opacity_group.h"
#include "headband/displays/graphs/eeg_graph.h"
#include "shell/kit/button_look.h"

void QEEGSelector::ActivatePanel(int panel) {
    _currentPanel = panel;
    for (int i = 0; i < std::ssize(graphPanels); ++i) {
        const bool chosen = i == panel;
        const auto fade = graphPanels[i]->Get<OpacityGroup>();
        fade->alpha = chosen ? 1 : 0;
        fade->interactable = fade->blocksInput = chosen;
        for (const Ref<EEGGraph>& graph : graphPanels[i]->All<EEGGraph>()) graph->ShowGraph(chosen);
        tabs[i]->SetColors(chosen ? ButtonColors::Deck : ButtonColors::Light);
        helpTexts[i]->SetActive(chosen);
    }
}
