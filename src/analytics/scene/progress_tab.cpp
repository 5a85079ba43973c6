/*
 * Assembles the progress tab from an overview of gauges and a view of one skill, then connects the
 * two. The builders return references, which are stored in the menu and the panels so that these
 * can reach one another. After that, each skill's two buttons, one at its gauge and one at its
 * bead, receive the listeners that update the skill view.
 */
#include "analytics/scene/progress_tab.h"

#include "analytics/chart/analytics_graph_panel.h"
#include "analytics/gauges/gauge_analytics_panel.h"
#include "analytics/gauges/gauge_graph.h"
#include "analytics/list/chart_analytics_panel.h"
#include "analytics/scene/progress_views.h"
#include "headband/displays/scene/brain_waves.h"
#include "shell/kit/kit.h"
#include "shell/menu/menu_panels.h"
#include "shell/menu/scene/tab_bar.h"

namespace {

/// Takes the sun off the sky while its object is shown: between the panels only slivers of it would be seen.
class SunShade : public Component {
public:
    Ref<Picture> sun;

    void WhenShown() override { sun->color.a = 0; }
    void WhenHidden() override { sun->color.a = 1; }
};

}  // namespace

void AddProgressTab(const TabBar& tabs, const AppScreen& screen) {
    tabs.progress->Add<SunShade>()->sun = screen.sun;
    const ProgressOverview overview = AddProgressOverview(tabs.progress, screen.overlay);
    const SkillView skill = AddSkillView(tabs.progress);
    tabs.menu->GaugePanel = skill.panel->GaugeGraph = overview.panel->object;
    tabs.menu->GraphPanel = skill.panel->object;
    skill.list->gaugePanel = overview.panel;
    AddBrainWaves(tabs.progress, overview.panel->object, overview.actions, screen.overlay);

    // The index links the parts: entry 3 of `SKILL_NAMES`, "Memory", is also gauge 3, bead 3 and
    // the category handed to the listeners, so these lists must keep one order.
    for (int category = 0; category < std::ssize(SKILL_NAMES); ++category) {
        const Ref<GaugeGraph> gauge = overview.gauges[category];
        // The beads need no `EnableSelf`, because they stand inside the skill view itself.
        gauge->Get<Button>()->clicked += {skill.panel, &AnalyticsGraphPanel::EnableSelf};
        for (const Ref<Button>& button : {gauge->Get<Button>(), skill.panel->skillBeads[category]->Get<Button>()}) {
            button->clicked += {skill.list, &ChartAnalyticsPanel::UpdateLevelsData, gauge};
            button->clicked += {skill.panel, &AnalyticsGraphPanel::UpdateGraphs, category};
            button->clicked += {skill.list, &ChartAnalyticsPanel::DisplayGameList, category};
        }
    }
}
