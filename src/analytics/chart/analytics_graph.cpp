/*
 * Turns the choice of a component, a period or a toggle into a new drawing of the chart. The
 * period is kept in the chart and the two toggles in the profile, where the chart reads them. The
 * buttons are coloured from those same values, so these must be written before the colouring and
 * the drawing.
 */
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
    // Also scrolls back to the present period, as the chart's width differs between days and
    // longer periods.
    graph->UpdateGraph(category);
}

void AnalyticsGraph::ToggleGameSessions() {
    Toggle(Profile::instance->b_showNumberOfSessions, Profile::instance->b_showLevel);
}

void AnalyticsGraph::ToggleHighestLevels() {
    Toggle(Profile::instance->b_showLevel, Profile::instance->b_showNumberOfSessions);
}

void AnalyticsGraph::Toggle(bool& shown, bool otherIsShown) {
    // A press that would turn off the last toggle is ignored, because the chart needs at least one
    // of them.
    if (shown && !otherIsShown) return;
    shown = !shown;
    ColorButtons();
    // Redraws without moving the scroll position, unlike UpdateGraph.
    graph->UpdateCurrentGraph();
}

void AnalyticsGraph::ColorButtons() {
    constexpr ButtonColors IN_GROOVE{Palette::Deeper, Palette::Deeper, Palette::TextLight};
    auto color = [](Ref<ButtonLook> button, bool on, ButtonColors off) {
        button->SetColors(on ? ButtonColors::Selected : off);
    };
    color(dailyButton, graph->graphMode == GraphMode::Daily, IN_GROOVE);
    color(weeklyButton, graph->graphMode == GraphMode::Weekly, IN_GROOVE);
    color(monthlyButton, graph->graphMode == GraphMode::Monthly, IN_GROOVE);
    color(sessionButton, Profile::instance->b_showNumberOfSessions, ButtonColors::Deck);
    color(levelButton, Profile::instance->b_showLevel, ButtonColors::Deck);
    sessionTick->SetActive(Profile::instance->b_showNumberOfSessions);
    levelTick->SetActive(Profile::instance->b_showLevel);
}
