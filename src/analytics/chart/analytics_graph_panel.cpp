/*
 * Swaps the overview for one skill's charts and takes over the back key while they are shown. The
 * handover of the key hangs on the object being shown or hidden, so it also happens when something
 * else hides the view. After a pause, a routine waits for the plays and redraws the skill chosen
 * last.
 */
#include "analytics/chart/analytics_graph_panel.h"

#include "analytics/chart/analytics_graph.h"
#include "analytics/counted_play.h"
#include "engine/core/log.h"
#include "shell/kit/button_look.h"
#include "shell/menu/menu_panels.h"
#include "shell/navigation/esc_button_handler.h"

void AnalyticsGraphPanel::EnableSelf() {
    GaugeGraph->Hide();
    object->Show();
}

void AnalyticsGraphPanel::DisableSelf() {
    object->Hide();
    GaugeGraph->Show();
}

void AnalyticsGraphPanel::UpdateGraphs(int category) {
    // Kept for the redraw after a pause.
    pre_category = category;
    for (int i = 0; i < std::ssize(skillBeads); ++i) {
        const auto component = static_cast<TarvelComponent>(i);
        skillBeads[i]->SetColors(i == category ? ButtonColors::Of(component) : ButtonColors::Pale(component));
    }
    for (const Ref<AnalyticsGraph>& graph : graphs) graph->UpdateGraph(category);
}

void AnalyticsGraphPanel::WhenShown() {
    EscButtonHandler::EscFunction += {this, &AnalyticsGraphPanel::DisableSelf};
    MenuPanels::Instance()->Unsub();
}

void AnalyticsGraphPanel::WhenHidden() {
    EscButtonHandler::EscFunction -= {this, &AnalyticsGraphPanel::DisableSelf};
    // A change of tab has put the menu back into the chain already.
    const auto menu = MenuPanels::Instance();
    // Checked so that the menu does not enter the chain twice; the instance may be null here.
    if (menu && !EscButtonHandler::EscFunction.Contains({menu, &MenuPanels::GoBackToGamesPanel})) menu->Sub();
}

void AnalyticsGraphPanel::WhenPaused(bool paused) {
    if (paused) return;
    Log::Info("Update Data");
    // Ends an earlier wait, so that resuming twice in a row redraws once.
    StopAllRoutines();
    StartRoutine(UpdateGraphBackground());
}

Routine AnalyticsGraphPanel::UpdateGraphBackground() {
    // By the next frame the database is open again.
    co_await NextFrame();
    co_await Until([] { return CountedPlay::AreReady(); });
    UpdateGraphs(pre_category);
}
