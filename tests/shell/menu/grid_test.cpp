#include "engine/canvas/opacity_group.h"
#include "engine/storage/resources.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/main_game_button_script.h"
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

TEST_F(GridTest, AfterAGameItIsScrolledAsBefore) {
    OpenMenu();
    Choose("Attention");
    ChangeView("ViewMoreButton");
    Choose("Memory");
    Swipe({280, 800}, {280, 400}, 1);
    Wait(3);
    const Vec2 place = PlaceOf(Shown("Game19"));
    ASSERT_GT(Shown("Grid/Content")->at.y, 300);

    TapAt(place + Vec2(0, 150));
    UntilScene("tallivo", 1);
    LeaveGame();

    EXPECT_NEAR(PlaceOf(Shown("Game19")).y, place.y, 1);
    EXPECT_NEAR(PlaceOf(Shown("CategoryMemory")).x, 960, 0.5f);
    EXPECT_NEAR(PlaceOf(Shown("CategoryMemory")).y, 92, 0.5f);
    ChangeView("ViewLessButton");
    EXPECT_EQ(CentredGame(), "Game1");
}

TEST_F(GridTest, EveryGameHasItsPictureAndIsListedUnderExactlyWhatItTrains) {
    OpenMenu();
    auto info = GameInfo::instance;
    std::vector<int> listed(info->gameImages.size());
    for (int category = 0; category < 5; ++category) {
        for (int game : MainGameButtonScript::instance->GamesOf(category)) listed.at(game) |= 1 << category;
    }
    EXPECT_EQ(listed, info->gameComponentFlags);
    for (size_t game = 0; game < listed.size(); ++game) {
        EXPECT_NE(listed[game], 0) << game;
        EXPECT_TRUE(Resources::Exists(info->gameImages[game])) << game;
    }
}

}  // namespace
