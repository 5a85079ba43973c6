/*
 * Follows the tabs at the edge of the menu, the about page and the back key that leads between
 * them. The key closes whatever lies on top first, then returns to the games, and from there
 * minimises the app. The later tests check that switching tabs during an animation leaves nothing
 * stuck, that the logo gives way to the tabs, and that texts fit in several languages and widths.
 */
#include "shell/menu/menu_panels.h"
#include "shell/popups/basic_pop_up_handler.h"
#include "tests/shell/menu/menu_fixture.h"

namespace {

using MenuTabsTest = MenuFixture;

TEST_F(MenuTabsTest, TheBackKeyLeadsToTheGamesAndOnlyThenOut) {
    OpenMenu();
    // The starting panel is static and is read when the main scene opens, so it is set before the
    // scene is opened again.
    MenuPanels::startingPanel = MenuPanels::TRAINING_TAB;
    OpenScene("main");
    Wait(0.5f);
    ExpectShown("TrainingPanel");
    ExpectHidden("GamesPanel");
    Tap("TabProgress");

    PressKey(Key::Escape);
    RunFrames();
    ExpectShown("GamesPanel");
    ExpectHidden("ProgressPanel");
    EXPECT_FALSE(IsMinimised());
    PressKey(Key::Escape);
    EXPECT_TRUE(IsMinimised());
}

TEST_F(MenuTabsTest, APopUpKeepsTheBackKeyFromLeavingTheTab) {
    OpenMenu();
    Tap("TabProgress");
    BasicPopUpHandler::instance->DisplayOKPopUp("Hello");
    // Nothing is awaited after the pop-up is asked for, so it has to take the key from the moment
    // it appears.
    PressKey(Key::Escape);
    ExpectShown("ProgressPanel");
}

TEST_F(MenuTabsTest, TheBackKeyClosesTheAboutPageAndDoesNothingMore) {
    OpenMenu();
    Tap("AboutButton");
    Wait(0.5f);
    ExpectText("Version 1.");
    ExpectHidden("GamesPanel");

    // The key is held for many frames. It must count once, when it would otherwise close the page
    // and then minimise the app as well.
    HoldKey(Key::Escape);
    Wait(0.2f);
    ReleaseKey(Key::Escape);
    Wait(0.2f);
    ExpectHidden("AboutPanel");
    ExpectShown("GamesPanel");
    EXPECT_FALSE(IsMinimised());
}

TEST_F(MenuTabsTest, LeavingInTheMiddleOfAChangeOfViewBlocksNothing) {
    OpenMenu();
    Tap("CategoryMemory");
    // The tab is changed right after the category is tapped, in the middle of the move into the
    // row. Back on the games page the change must still come to its end, with the first game
    // centred.
    Tap("TabProgress");
    PressKey(Key::Escape);
    Wait(2);
    EXPECT_EQ(CentredGame(), "Game1");

    Tap("ViewMoreButton");
    // Tapping the games tab while the grid is opening drops the chosen category, and the button
    // goes back to its place on the arc at (1249, 287). Choosing it again must then work as at the
    // first time.
    Tap("TabGames");
    Wait(0.5f);
    EXPECT_NEAR(PlaceOf(Shown("CategoryMemory")).x, 1249, 1);
    EXPECT_NEAR(PlaceOf(Shown("CategoryMemory")).y, 287, 1);
    ExpectHidden("ViewLessButton");
    Choose("Memory");
    EXPECT_EQ(CentredGame(), "Game1");
}

TEST_F(MenuTabsTest, TheLogoKeepsClearOfPagesAndTabsAndGivesWayOnANarrowScreen) {
    OpenMenu();
    const Rect logo = Shown("TabLogo")->WorldBounds();
    EXPECT_FALSE(logo.Overlaps(Shown("GamesPanel")->WorldBounds()));
    EXPECT_FALSE(logo.Overlaps(Shown("TabGames/Pill")->WorldBounds()));

    SetSize(1440, 1080);
    RunFrames();
    ExpectHidden("TabLogo");
    // On the narrow screen the first tab stands at 1440 / 8 = 180, the middle of a quarter of the
    // width, which leaves no room for the logo.
    EXPECT_NEAR(PlaceOf(Shown("TabGames")).x, 180, 1);
}

struct Setting {
    const char* locale;
    int width;
};

class MenuFitTest : public MenuFixture, public testing::WithParamInterface<Setting> {};

TEST_P(MenuFitTest, NoTextIsCutOff) {
    // The language and the size are set before the menu opens, so that its first layout is already
    // made with them. The texts are checked once before any tap, because the arc with its question
    // is gone after the first category.
    SetSystemLanguage(GetParam().locale);
    SetSize(GetParam().width, 1080);
    OpenMenu();
    ExpectFits();
    // The order matters: the view button exists only once a category is chosen, and the tabs come
    // after it because they hide the games page.
    for (const char* button : {"CategorySpatial", "CategoryMemory", "ViewMoreButton", "TabProgress", "TabTraining",
                               "TabGames", "AboutButton"}) {
        SCOPED_TRACE(button);
        ChangeView(button);
        ExpectFits();
    }
}

INSTANTIATE_TEST_SUITE_P(Languages, MenuFitTest,
                         testing::Values(Setting{"en", 1920}, Setting{"de", 1920}, Setting{"de", 1440},
                                         Setting{"th", 1440}, Setting{"ja", 1440}, Setting{"hu", 1440},
                                         Setting{"es", 1440}, Setting{"tr", 1440}),
                         [](const auto& one) { return one.param.locale + std::to_string(one.param.width); });

}  // namespace
