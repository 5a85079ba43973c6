#include "analytics/chart/analytics_graph.h"

#include "analytics/chart/bar_graph_panel.h"
#include "server/profile.h"
#include "shell/kit/button_look.h"
#include "shell/kit/texts.h"

void AnalyticsGraph::UpdateGraph(int cat) {
    category = cat;
    Localize(titleText, LookOf(static_cast<TarvelComponent>(category)).key);
    graph->UpdateGraph(category);
}

void AnalyticsGraph::SetGraphMode(GraphMode mode) {
    graph->graphMode = mode;
    ColorButtons();
    graph->UpdateGraph(category);
}

void AnalyticsGraph::ToggleGameSessions() {
    Toggle(Profile::instance->b_showNumberOfSessions, Profile::instance->b_showLevel);
}

void AnalyticsGraph::ToggleHighestLevels() {
    Toggle(Profile::instance->b_showLevel, Profile::instance->b_showNumberOfSessions);
}

void AnalyticsGraph::Toggle(bool& shown, bool otherIsShown) {
    if (shown && !otherIsShown) return;
    shown = !shown;
    ColorButtons();
    graph->UpdateCurrentGraph();
}

void AnalyticsGraph::ColorButtons() {
    auto color = [](Ref<ButtonLook> button, bool on) {
        button->SetColors(on ? ButtonColors::Selected : ButtonColors::Deck);
    };
    color(dailyButton, graph->graphMode == GraphMode::Daily);
    color(weeklyButton, graph->graphMode == GraphMode::Weekly);
    color(monthlyButton, graph->graphMode == GraphMode::Monthly);
    color(sessionButton, Profile::instance->b_showNumberOfSessions);
    color(levelButton, Profile::instance->b_showLevel);
}
