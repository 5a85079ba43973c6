/*
 * Paints an example gauge in a component's colours when the page is shown, puts its level into
 * words, and moves the arrow up and down each frame.
 */
#include "analytics/gauges/graph_gauge_help_panel.h"

#include "analytics/basic_tool.h"
#include "analytics/gauges/gauge_analytics_panel.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"
#include "shell/localization/localized.h"

namespace {

constexpr float ARROW_TRAVEL = 15;

}  // namespace

void GraphGauge_HelpPanel::WhenShown() {
    for (int i = 0; i < std::ssize(barImages); ++i) {
        if (barImages[i]) barImages[i]->color = BasicTool::GetBarColor(category, i);
    }
    for (int i = 0; i < std::ssize(barTexts); ++i) {
        if (barTexts[i]) barTexts[i]->color = BasicTool::GetBarFontColor(category, i);
    }
    if (!valueText || !quadrantText) return;
    // The level is scaled by ten for the description, so "7" asks for the words of 70; text that
    // doesn't parse counts as 0.
    int level = Numbers::ParseInt(valueText->text).value_or(0);
    quadrantText->text = Localized(GaugeAnalyticsPanel::GetScoreDescription(static_cast<float>(level) * 10));
}

void GraphGauge_HelpPanel::EveryFrame() {
    if (arrow) arrow->at.y = PingPong(Clock::Now() * speed, ARROW_TRAVEL);
}
