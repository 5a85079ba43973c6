#include <set>

#include "engine/canvas/picture.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "gameframework/progress/main_game.h"
#include "server/catalogue_files.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/main_game_button_script.h"
#include "shell/tables/csv.h"
#include "tests/shell/menu/menu_fixture.h"

namespace {

using GameCatalogueTest = MenuFixture;

constexpr int COMPONENTS = 5;

std::vector<Csv::Row> RowsOf(const std::string& text) {
    std::vector<Csv::Row> rows;
    for (const std::string& line : Strings::Lines(text)) rows.push_back(Csv::Cells(line));
    return rows;
}

/// Of the rows whose first cell is a game's id, the first two cells.
std::vector<std::string> IdsAndScenes(const std::string& resource) {
    std::vector<std::string> games;
    for (const Csv::Row& row : RowsOf(Resources::ReadText(resource).value())) {
        if (row.at(0) != "id") games.push_back(row.at(0) + ' ' + row.at(1));
    }
    return games;
}

/// For each game the bits of the categories that list it.
std::vector<int> ListedMasks() {
    std::vector<int> masks(GameInfo::instance->gameImages.size());
    for (int category = 0; category < COMPONENTS; ++category) {
        for (int game : MainGameButtonScript::instance->GamesOf(category)) {
            EXPECT_EQ(masks.at(game) & 1 << category, 0) << "game " << game + 1 << " is twice in list " << category;
            masks.at(game) |= 1 << category;
        }
    }
    return masks;
}

void ExpectCatalogue(const CatalogueFile& file, const std::vector<int>& expectedMasks) {
    SCOPED_TRACE(file.name);
    const std::string text = Strings::FromUtf16LE(Resources::ReadText(file.PackagedCopy()).value());
    EXPECT_TRUE(text.ends_with('\n'));
    std::vector<int> masks;
    std::set<std::string> texts;
    for (const Csv::Row& row : RowsOf(text)) {
        ASSERT_EQ(std::ssize(row), 2 + COMPONENTS) << row[0];
        for (int cell : {0, 1}) EXPECT_TRUE(!row[cell].empty() && texts.insert(row[cell]).second) << row[0];
        int& mask = masks.emplace_back();
        for (int bit = 0; bit < COMPONENTS; ++bit) mask |= (row[2 + bit] != "0") << bit;
    }
    EXPECT_EQ(masks, expectedMasks);
}

TEST_F(GameCatalogueTest, TheCataloguesTheTablesAndTheCategoryListsAgree) {
    OpenMenu();
    auto info = GameInfo::instance;
    std::vector<std::string> games;
    for (size_t game = 0; game < MainGame::gameID.size(); ++game) {
        EXPECT_EQ(MainGame::gameID[game], game + 1);
        games.push_back(std::to_string(game + 1) + ' ' + MainGame::gameScreen.at(game));
        EXPECT_TRUE(Resources::Exists(info->gameImages.at(game))) << games.back();
        EXPECT_TRUE(info->gameImages[game].ends_with('/' + MainGame::gameScreen[game] + "/card.svg")) << games.back();
        EXPECT_NE(MainGame::gameType.at(game), 0) << games.back();
    }
    ASSERT_FALSE(games.empty());
    EXPECT_EQ(std::set(MainGame::gameCode.begin(), MainGame::gameCode.end()).size(), games.size());
    EXPECT_EQ(IdsAndScenes("shell/menu/games.csv"), games);
    EXPECT_EQ(IdsAndScenes("gameframework/catalogue/game_categories.csv"), games);
    EXPECT_EQ(ListedMasks(), MainGame::gameType);
    for (const CatalogueFile& file : CATALOGUE_FILES) ExpectCatalogue(file, MainGame::gameType);
}

TEST_F(GameCatalogueTest, TheIndianEditionHidesOneGameAndShowsAnotherWithItsOwnPicture) {
    Settings::Set("indian_edition", "true");
    OpenMenu();
    EXPECT_EQ(ListedMasks().at(7), 0);
    Choose("Memory");
    ChangeView("ViewMoreButton");
    EXPECT_EQ(std::ssize(GridGames()), 13);
    const std::string picture = Shown("Game5/Image/Image")->Get<Picture>()->image;
    EXPECT_TRUE(picture.ends_with("card_india.svg") && Resources::Exists(picture));
}

}  // namespace
