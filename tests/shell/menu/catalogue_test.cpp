/*
 * Compares the places where the list of games is kept: the ids, codes, types and screens in the
 * main game, the cards and category lists of the menu, and the packaged catalogue files.
 * Membership in categories is brought to one common form, a number per game with one bit per
 * category, so that whole lists can be compared at once, order and length included. The menu has
 * to be open before the lists are read, because they are reached through the instances that belong
 * to it.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/canvas/picture.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "gameframework/progress/main_game.h"
#include "server/catalogue_files.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/main_game_button_script.h"
#include "shell/tables/csv.h"
#include "tests/shell/menu/menu_fixture.h"

namespace {

using GameCatalogueTest = MenuFixture;

constexpr int COMPONENTS = 5;

/// For each game the bits of the categories that list it.
std::vector<int> ListedMasks() {
    std::vector<int> masks(GameInfo::instance->gameImages.size());
    for (int category = 0; category < COMPONENTS; ++category) {
        for (int game : MainGameButtonScript::instance->GamesOf(category)) {
            // The shift binds tighter than the and, so this tests the one bit of this category. A
            // game in lists 0 and 2 ends with 1 + 4 = 5, and a bit that is already set means that
            // the list names the game twice.
            EXPECT_EQ(masks.at(game) & 1 << category, 0) << "game " << game + 1 << " is twice in list " << category;
            masks.at(game) |= 1 << category;
        }
    }
    return masks;
}

void ExpectCatalogue(const CatalogueFile& file, const std::vector<int>& expectedMasks) {
    SCOPED_TRACE(file.name);
    std::vector<int> masks;
    std::set<std::string> texts;
    for (const std::string& line : Csv::EndedLines(file.PackagedCopy())) {
        const Csv::Row row = Csv::Cells(line);
        ASSERT_EQ(std::ssize(row), 2 + COMPONENTS) << line;
        // Both text cells go into one set for the whole file, so a text may not be empty nor occur
        // again in either column of any row.
        for (int cell : {0, 1}) EXPECT_TRUE(!row[cell].empty() && texts.insert(row[cell]).second) << line;
        int& mask = masks.emplace_back();
        // A cell other than "0" counts as a yes. The cells 1, 0, 1, 0, 0 give 5, the same form
        // that ListedMasks builds from the menu.
        for (int bit = 0; bit < COMPONENTS; ++bit) mask |= (row[2 + bit] != "0") << bit;
    }
    EXPECT_EQ(masks, expectedMasks);
}

TEST_F(GameCatalogueTest, EachGameHasItsCardItsTextsAndItsPlaceInTheMenu) {
    OpenMenu();
    ASSERT_FALSE(MainGame::gameID.empty());
    for (size_t game = 0; game < MainGame::gameID.size(); ++game) {
        // Ids run from 1 without gaps, so a game's index is always its id less one; the other
        // lists are indexed on that footing.
        EXPECT_EQ(MainGame::gameID[game], game + 1);
        const std::string& card = GameInfo::instance->gameImages.at(game);
        EXPECT_TRUE(card.ends_with('/' + MainGame::gameScreen[game] + "/card.svg") && Resources::Exists(card)) << card;
        EXPECT_NE(MainGame::gameType[game], 0) << card;
    }
    // A set drops repeated codes, so equal sizes mean that no two games share one.
    EXPECT_EQ(std::set(MainGame::gameCode.begin(), MainGame::gameCode.end()).size(), MainGame::gameCode.size());
    EXPECT_EQ(ListedMasks(), MainGame::gameType);
    for (const CatalogueFile& file : CATALOGUE_FILES) ExpectCatalogue(file, MainGame::gameType);
}

TEST_F(GameCatalogueTest, TheIndianEditionHidesOneGameAndShowsAnotherWithItsOwnPicture) {
    // The setting is stored before the menu opens, so that the menu is built with it.
    Settings::Set("indian_edition", "true");
    OpenMenu();
    // Index 7 is Game8, and an empty mask means that no category lists it.
    EXPECT_EQ(ListedMasks().at(7), 0);
    Choose("Memory");
    ChangeView("ViewMoreButton");
    EXPECT_THAT(GridGames(), testing::Not(testing::Contains("Game8")));
    const std::string picture = Shown("Game5/Image/Image")->Get<Picture>()->image;
    EXPECT_TRUE(picture.ends_with("card_india.svg") && Resources::Exists(picture));
}

}  // namespace
