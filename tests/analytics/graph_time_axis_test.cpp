/*
 * Checks on bare objects, without a real screen, which charts and divider lines stay active when
 * GraphTimeAxis switches from tab to tab.
 */
#include "analytics/bars/graph_time_axis.h"

#include "shell/menu/menu_button_state.h"
#include "tests/support/engine_fixture.h"

using GraphTimeAxisTest = EngineFixture;

TEST_F(GraphTimeAxisTest, ShowsOneChartAndHidesTheLinesBesideItsTab) {
    auto tabs = scene->AddChild("Tabs")->Add<GraphTimeAxis>();
    for (int i = 0; i < 3; ++i) tabs->buttons.push_back(scene->AddChild("Tab")->Add<MenuButtonState>());
    for (int i = 0; i < 4; ++i) tabs->quadrantPanels.push_back(scene->AddChild("Chart"));
    for (int i = 0; i < 2; ++i) tabs->dividerLines.push_back(scene->AddChild("Line"));
    auto shown = [](const std::vector<Ref<Object>>& objects) {
        std::string marks;
        for (const Ref<Object>& object : objects) marks += object->IsActive() ? 'x' : '-';
        return marks;
    };

    for (auto [tab, expected] : {std::pair(0, "x--- -x"), {1, "-x-- --"}, {2, "--x- x-"}}) {
        tabs->SetTimeAxis(tab);
        EXPECT_EQ(shown(tabs->quadrantPanels) + " " + shown(tabs->dividerLines), expected);
    }
}
