/*
 * Covers the grid that shows all games of a category at once, and the way back to it after a game.
 * The grid is reached by choosing a category and then changing the view, in that order, and both
 * views share the chosen category. Leaving a game builds the main scene anew, so whatever the
 * tests find unchanged afterwards, such as the view, the category and the scroll position, has
 * been saved and put back. Several tests note a place before the game and compare it with the one
 * found on return.
 */
#include "app/scenes/main_scene.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/scenes.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"
#include "shell/menu/games/line_extending.h"
#include "shell/menu/load_saved_ui_state.h"
#include "tests/shell/menu/menu_fixture.h"

namespace {

using GridTest = MenuFixture;

TEST_F(GridTest, ViewMoreShowsFourColumnsAndLeavesTheCategoriesInTheirRow) {
    OpenMenu();
    Choose("Multitask");
    ChangeView("ViewMoreButton");

    EXPECT_EQ(Shown("GameMorePanel")->Get<OpacityGroup>()->alpha, 1);
    EXPECT_EQ(GridGames(), (std::vector<std::string>{"Game14", "Game3", "Game15", "Game27", "Game18"}));
    EXPECT_EQ(Shown("Game14/Image/Image")->MeasuredSize(), Vec2(216));
    // Game27 is the fourth of the list and shares the first one's height, while Game18, the fifth,
    // stands in the first one's column. Together they prove the four columns.
    EXPECT_EQ(PlaceOf(Shown("Game27")).y, PlaceOf(Shown("Game14")).y);
    EXPECT_EQ(PlaceOf(Shown("Game18")).x, PlaceOf(Shown("Game14")).x);
    EXPECT_NEAR(PlaceOf(Shown("CategorySpatial")).y, 92, 0.5f);
    ExpectHidden("ViewMoreButton");

    Choose("Spatial");
    EXPECT_EQ(GridGames().front(), "Game2");
    ChangeView("ViewLessButton");
    EXPECT_EQ(CentredGame(), "Game2");
    EXPECT_NEAR(PlaceOf(Shown("CategorySpatial")).y, 92, 0.5f);
    ExpectShown("ViewMoreButton");
    ExpectHidden("ViewLessButton");
}

TEST_F(GridTest, ItsLineShrinksByAFixedStepAndOnlyWhenSetOff) {
    OpenMenu();
    Choose("Memory");
    ChangeView("ViewMoreButton");
    const auto line = Shown("ViewLessLine")->Get<LineExtending>();
    // Without being set off the line keeps its 2000 through three frames. Once set off it loses
    // 200 in each frame, which leaves 2000 - 3 * 200 = 1400.
    for (auto [run, width] : {std::pair(false, 2000), {true, 1400}}) {
        line->LineReduceAnimation(run);
        RunFrames(3);
        EXPECT_EQ(line->Line->size.x, width);
    }
    Wait(1);
    EXPECT_EQ(line->Line->size.x, 0);
}

TEST_F(GridTest, AfterAGameItIsScrolledAsBefore) {
    OpenMenu();
    Choose("Attention");
    ChangeView("ViewMoreButton");
    Choose("Memory");
    // The slow swipe and the long wait let the grid come to rest, since a place noted while it
    // still rolled couldn't be compared later.
    Swipe({280, 800}, {280, 400}, 1);
    Wait(3);
    const Vec2 place = PlaceOf(Shown("Game19"));
    // If the grid had not scrolled, finding it unchanged after the game would prove nothing, so
    // the test stops here in that case.
    ASSERT_GT(Shown("Grid/Content")->at.y, 300);

    TapAt(place + Vec2(0, 150));
    UntilScene("tallivo", 1);
    LeaveGame();

    EXPECT_NEAR(PlaceOf(Shown("Game19")).y, place.y, 1);
    EXPECT_NEAR(PlaceOf(Shown("CategoryMemory")).x, 960, 0.5f);
    EXPECT_NEAR(PlaceOf(Shown("CategoryMemory")).y, 92, 0.5f);
    ChangeView("ViewLessButton");
    // Back in the carousel the first game of the category is in the middle, not the one just
    // played.
    EXPECT_EQ(CentredGame(), "Game1");
}

TEST_F(GridTest, AfterAGameTheCategoriesAreSeenOnlyInTheirRow) {
    OpenMenu();
    Choose("Decision");
    ChangeView("ViewMoreButton");
    Tap(GridGames().front());
    UntilShown("QuitButton");
    Tap("QuitButton");
    UntilScene("main");
    int seen = 0;
    // The step of the loop runs the frame, so it also happens when a hidden frame is skipped.
    // Frames in which the menu is transparent may show the buttons anywhere; in the others they
    // must already be in their row.
    for (int frame = 0; frame < 30; ++frame, RunFrames()) {
        if (Shown("DynamicMenu")->Get<OpacityGroup>()->alpha == 0) continue;
        ++seen;
        EXPECT_NEAR(PlaceOf(Shown("CategoryDecision")).x, 960, 0.5f) << frame;
        EXPECT_NEAR(PlaceOf(Shown("CategoryAttention")).y, 92, 0.5f) << frame;
    }
    // Guards against a menu that stays transparent for all 30 frames and would pass without a
    // single check.
    EXPECT_GT(seen, 20);
}

TEST_F(GridTest, AKeeperWithABlockerDimsTheMenuForASecondWhileItIsPutBack) {
    OpenMenu();
    Choose("Memory");
    ChangeView("ViewMoreButton");
    Tap("Game1");
    UntilScene("tilvane", 1);
    // The main scene is registered again under its own name while the game is open, so the return
    // builds it with a blocker. The keeper gets its blocker before the scene begins to run.
    Scenes::Add("main", [](Ref<Object> scene) {
        BuildMainScene(scene);
        scene->GetBelow<LoadSavedUIState>()->LoadBlocker = AddWash(scene->Find("Canvas"), "LoadBlocker", Color::Clear);
    });
    OpenScene("main");
    Wait(0.9f);
    auto blocker = Shown("LoadBlocker")->Get<Picture>();
    // At 0.9 seconds the wash still lies over the menu, and 0.3 seconds later it must be clear and
    // let taps through to the cards.
    EXPECT_EQ(blocker->color.a, 0.1f);
    Wait(0.3f);
    EXPECT_EQ(blocker->color, Color::Clear);
    EXPECT_TRUE(CanTap(Shown("Grid/Content/Game1")));
}

TEST_F(GridTest, TheBackKeyReturnsToTheCarousel) {
    OpenMenu();
    Choose("Memory");
    ChangeView("ViewMoreButton");
    Play("key Escape \n wait 2 \n expect hidden GameMorePanel");
    EXPECT_EQ(CentredGame(), "Game1");
}

TEST_F(GridTest, ANarrowScreenShowsTheDescriptionsWholeInEveryLanguage) {
    SetSize(1440, 1080);
    OpenMenu();
    Choose("Memory");
    ChangeView("ViewMoreButton");
    for (int language = 0; language < LANGUAGE_COUNT; ++language) {
        TextHandler::instance->SetLanguage(language);
        // Memory comes last for two reasons: its first game has the description looked for below,
        // and the next round then begins with a category that isn't the chosen one, which wouldn't
        // answer a tap.
        for (const char* category : {"Attention", "Spatial", "Decision", "Multitask", "Memory"}) {
            Choose(category);
            ExpectFits();
        }
        ExpectText(Localized("D1"));
    }
}

}  // namespace
