/*
 * Looks at the category buttons and the thread drawn through them, which have two shapes, an arc
 * when the menu opens and a straight row once a category is chosen. The tests compare what the
 * alignment component reports with where the buttons really stand. Choosing a category sets off
 * the morph and flips the direction of the next one, so a test that wants the arc again must let
 * the first morph end.
 */
#include "engine/canvas/line_strip.h"
#include "engine/core/scenes.h"
#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/spare/menu/categories/draw_line.h"
#include "tests/shell/menu/menu_fixture.h"

namespace {

using CategoryMenuTest = MenuFixture;

TEST_F(CategoryMenuTest, TheThreadIsStraightAfterOneMorphAndTheNextLeadsBackToTheArc) {
    OpenMenu();
    auto menu = Scenes::Find<DynamicButtonAlignment>();
    const std::vector<Vec2> arc = menu->GetLinePointsPos(0);
    const Vec2 home = PlaceOf(Shown("CategoryAttention"));

    Choose("Attention");
    EXPECT_EQ(menu->GetLinePointsPos(0).front(), Vec2(960, 740));
    EXPECT_EQ(menu->GetLinePointsPos(0).back(), Vec2(-960, 740));

    EXPECT_FALSE(menu->isCircleToStraight());

    // Setting the flag by hand sets off the next morph without a tap. As the direction was flipped
    // by the first one, this morph leads back, and afterwards the points and the button's place
    // must equal those noted at the start.
    menu->b_Update = true;
    Wait(2);
    EXPECT_TRUE(menu->isCircleToStraight());
    EXPECT_EQ(menu->GetLinePointsPos(0), arc);
    EXPECT_EQ(PlaceOf(Shown("CategoryAttention")), home);
}

TEST_F(CategoryMenuTest, TheButtonsStandAtThePlacesThatItGivesFromTheLastToTheFirst) {
    OpenMenu();
    auto menu = Scenes::Find<DynamicButtonAlignment>();
    std::vector<Vec2> places;
    // Inserting at the front turns the order round, because the component gives the places from
    // the last button to the first.
    for (const Ref<Object>& button : menu->GetButtons()) places.insert(places.begin(), button->at);
    EXPECT_EQ(menu->GetButtonsPos(DynamicButtonAlignment::ARC), places);
    EXPECT_EQ(menu->GetButtonsPos(DynamicButtonAlignment::ROW).size(), menu->GetButtonRectTransform().size());
    // Zero names neither shape here and is refused, although GetLinePointsPos takes it.
    EXPECT_THROW(menu->GetButtonsPos(0), std::invalid_argument);
    EXPECT_EQ(std::ssize(menu->GetLinePointsPos(0)), menu->GetNumOfCirclePoints());
}

// At a width of 1440 the middle is 720. The Attention button, 480 to its left, stands at 240, and
// the last tab stands 180 from the right edge.
TEST_F(CategoryMenuTest, TheRowFollowsTheWindowsWidth) {
    OpenMenu();
    Choose("Memory");
    SetSize(1440, 1080);
    Wait(0.2f);
    EXPECT_NEAR(PlaceOf(Shown("CategoryAttention")).x, 240, 0.5f);
    EXPECT_NEAR(PlaceOf(Shown("TabTraining")).x, 1260, 0.5f);
    EXPECT_EQ(CentredGame(), "Game1");
}

TEST_F(CategoryMenuTest, ADrawnLineReachesTheRowAlsoWhereItLayOnItAlready) {
    OpenMenu();
    auto strip = Shown("DynamicMenu")->AddChild("SecondLine")->Add<LineStrip>();
    auto line = strip->object->Add<DrawLine>();
    line->f_speedOfAnimation = 1000;
    RunFrames();
    // One point is put at the row's height beforehand, so it has no way to go up or down. The
    // animation must still finish with the whole line equal to the row's points.
    strip->points.front() = {-960, 740};
    line->UpdateLineAnimation(true);
    Wait(1);
    EXPECT_EQ(strip->points, Scenes::Find<DynamicButtonAlignment>()->GetLinePointsPos(DynamicButtonAlignment::ROW));
}

}  // namespace
