/*
 * Checks of layout components taken one by one in the fixture's scene, without the main menu
 * around them. The row and arc tests call the placing methods directly and compare the returned
 * points, while the tab bar, the child order and the panel are judged by what they do to the
 * objects they steer. Expected places are worked out by hand from the screen's size. For that
 * reason a test that depends on the width resizes the screen before it asks for places, runs
 * frames or shows a panel.
 */
#include <gtest/gtest.h>

#include "engine/canvas/screen.h"
#include "shell/menu/categories/radial_buttons_alignment.h"
#include "shell/menu/categories/straight_buttons_alignment.h"
#include "shell/menu/static_button_alignment.h"
#include "shell/spare/menu/games/game_detail_update_layout.h"
#include "shell/spare/menu/games/game_less_panel.h"
#include "shell/spare/menu/scene_object_extensions.h"
#include "tests/support/engine_fixture.h"

namespace {

using MenuAlignmentTest = EngineFixture;

// Places may differ from the expected ones by less than 0.01. The size is asserted first because a
// failed assertion leaves this helper, so the loop can't index past the shorter list.
void ExpectPlaces(const std::vector<Vec2>& places, const std::vector<Vec2>& expected) {
    ASSERT_EQ(places.size(), expected.size());
    for (size_t i = 0; i < places.size(); ++i) EXPECT_LT(glm::distance(places[i], expected[i]), 0.01f) << i;
}

TEST_F(MenuAlignmentTest, AnEvenRowStandsRightOfTheMiddle) {
    auto row = scene->Add<StraightButtonsAlignment>();
    ExpectPlaces(row->DoStraightAlignment(3), {{-100, 0}, {0, 0}, {100, 0}});
    Screen::Resize(1000, 1080);
    row->b_EquallyAlignToScreenSize = true;
    // At a width of 1000 the four places lie 200 apart, a fifth of the screen. With an even count
    // no place can be the middle one, so the row holds one place left of zero and two right of it.
    ExpectPlaces(row->DoStraightAlignment(4), {{-200, 0}, {0, 0}, {200, 0}, {400, 0}});
    ExpectPlaces(row->DoStraightAlignmentLine(3), {{-540, 0}, {0, 0}, {540, 0}});
}

// With full coverage three buttons stand at 0, 90 and 180 degrees on a radius of 278, and a single
// one stands at the top. Coverage 50 leaves the middle 90 degrees, so two buttons stand at 45 and
// 135 degrees, where both offsets are 278 * 0.7071 = 196.576. The line ignores the coverage and
// still runs from 180 degrees down to 0.
TEST_F(MenuAlignmentTest, ButtonsRunAnticlockwiseOverTheirShareOfTheArcAndTheLineClockwiseOverAllOfIt) {
    auto arc = scene->Add<RadialButtonsAlignment>();
    ExpectPlaces(arc->DoRadialAlignment(3), {{278, 0}, {0, 278}, {-278, 0}});
    ExpectPlaces(arc->DoRadialAlignment(1), {{0, 278}});
    arc->f_circleCoverage = 50;
    ExpectPlaces(arc->DoRadialAlignment(2), {{196.576f, 196.576f}, {-196.576f, 196.576f}});
    ExpectPlaces(arc->DoRadialAlignmentLine(3), {{-278, 0}, {0, 278}, {278, 0}});
}

// Each of the four tabs gets 800 / 4 = 200 and stands in the middle of its share, the first at
// 100.
TEST_F(MenuAlignmentTest, TabsShareTheWidth) {
    Screen::Resize(800, 1080);
    auto bar = scene->Add<StaticButtonAlignment>();
    for (int i = 0; i < 4; ++i) bar->Arr_Buttons.push_back(scene->AddChild("Tab"));
    RunFrames();
    std::vector<Vec2> places;
    for (const auto& tab : bar->Arr_Buttons) places.push_back(tab->at);
    ExpectPlaces(places, {{100, 0}, {300, 0}, {500, 0}, {700, 0}});
}

TEST_F(MenuAlignmentTest, TheNearestChildIsDrawnLast) {
    auto parent = scene->AddChild("Parent");
    for (float z : {3.0f, 1.0f, 2.0f}) parent->AddChild("Child")->z = z;
    SceneObjectExtensions::SortChildren(parent);
    EXPECT_EQ(parent->Child(0)->z, 3);
    EXPECT_EQ(parent->Child(2)->z, 1);
}

// The panel starts inactive, and it is hidden again at the end of each round, so that both calls
// of Show really bring it up and make it look at the new screen size.
TEST_F(MenuAlignmentTest, APanelTakesTheColumnsAndTheScaleOfTheScreensShapeEachTimeItIsShown) {
    auto panel = scene->AddChild("Panel", {.active = false});
    auto grid = panel->Add<GridLayout>();
    panel->Add<GameDetailUpdateLayout>();
    auto scaler = panel->Add<GameLessPanel>();
    scaler->rect = panel;
    scaler->landscapeRect = scene->AddChild("Wide", {.scale = 2});
    scaler->portraitRect = scene->AddChild("Tall", {.scale = 0.5f});
    for (bool wide : {true, false}) {
        Screen::Resize(wide ? 1920 : 720, 1080);
        panel->Show();
        EXPECT_EQ(grid->columnCount, wide ? 4 : 3);
        EXPECT_EQ(panel->scale.x, wide ? 2 : 0.5f);
        panel->Hide();
    }
}

}  // namespace
