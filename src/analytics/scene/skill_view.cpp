/*
 * Builds the view of one skill, which starts hidden: a title line with a back button, a title and
 * a bead per skill, and below it a chart beside a game list. The panel component is created first,
 * because the back button, the beads and the chart are then tied to it. The caller gets the panel
 * and the list back and adds the beads' click listeners itself.
 */
#include "analytics/chart/analytics_graph.h"
#include "analytics/chart/analytics_graph_panel.h"
#include "analytics/scene/progress_views.h"
#include "shell/kit/kit.h"

namespace {

/// The share of the width that the chart takes from the list.
constexpr float CHART_SHARE = 0.68f;
constexpr Placement TITLE_BEAD{.size = Vec2(Measure::TOUCH)};

void AddSkillBeads(Ref<Object> titleLine, Ref<AnalyticsGraphPanel> panel) {
    auto row = AddRow(titleLine, "Skills", {}, {.spacing = 32});
    // The row must not lay the thread out as one more item. Being `TOUCH` narrower than the row,
    // it ends half a bead inside either end, at the centres of the outer beads.
    LeaveOut(AddShape(row, "Thread", Palette::Base, 0,
                      {.size = {-Measure::TOUCH, Measure::THREAD}, .anchors = Anchors::Across})
                 ->object);
    for (int i = 0; i < std::ssize(SKILL_NAMES); ++i) {
        const char* icon = LookOf(static_cast<TarvelComponent>(i)).icon;
        panel->skillBeads.push_back(
            AddBead(row, std::string("Skill") + SKILL_NAMES[i], icon, TITLE_BEAD)->Get<ButtonLook>());
    }
}

}  // namespace

SkillView AddSkillView(Ref<Object> tab) {
    auto view = tab->AddChild("SkillView", {.anchors = Anchors::Fill, .active = false});
    auto panel = view->Add<AnalyticsGraphPanel>();

    auto titleLine = AddRow(view, "TitleLine", PROGRESS_TITLE_LINE, {.spacing = 32});
    auto back =
        AddBead(titleLine, "ProgressBackButton", "back", TITLE_BEAD, ButtonColors::White, AudioManager::BACK_SOUND);
    back->clicked += {panel, &AnalyticsGraphPanel::DisableSelf};
    auto title = AddParagraph(titleLine, "Title", "", TypeStyle::SmallTitle.Left().OneLine());
    Grow(title->object);
    AddSkillBeads(titleLine, panel);

    auto room = view->AddChild("Panels", Filling({Measure::MARGIN, PROGRESS_TITLE_LINE.size.y, Measure::MARGIN, 40}));
    auto chart = AddChartPanel(room, {.anchors = {{0, 0}, {CHART_SHARE, 1}}});
    chart->titleText = title;
    panel->graphs = {chart};
    // The pivot at the right keeps the list on the room's edge, so the width given up by `-GAP`
    // opens between chart and list.
    auto list = AddGameLevelList(
        room, {.size = {-Measure::GAP, 0}, .anchors = {{CHART_SHARE, 0}, {1, 1}}, .pivot = Vec2(1, 0.5f)});
    return {panel, list};
}
