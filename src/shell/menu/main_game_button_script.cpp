/*
 * Makes two buttons for each game picture, one for the carousel and one for the grid, and shows a
 * category by moving buttons between a holder and the view. `WhenCreated` reads the category lists
 * and then builds the buttons; both button lists are in game order, so a game's index finds its
 * button in either. `CreateButton` fills the view named by the menu's `i_GamePanelIndex`, which
 * must therefore be set before the call.
 */
#include "shell/menu/main_game_button_script.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/log.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "gameframework/progress/main_game.h"
#include "shell/kit/texts.h"
#include "shell/menu/games/game_button_drag_click.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/games/game_more_panel_grid_layout.h"
#include "shell/menu/games/infinite_scroll.h"
#include "shell/menu/menu_button_manager.h"
#include "shell/regional/edition.h"
#include "shell/regional/indian_version.h"

namespace {

// Has to equal the number of lists in `GamesOf`, where the array access relies on this bound.
constexpr int CATEGORY_COUNT = 5;

/// Leaves only the buttons of these games in the view, in their order.
void Deal(const std::vector<Ref<Object>>& buttons, const std::vector<int>& games, Ref<Object> holder,
          Ref<Object> view) {
    // Every button goes back first, which clears out the category shown before. An index without a
    // button makes `at` throw below, with the view then only partly filled.
    for (const auto& button : buttons) button->SetParent(holder);
    for (int game : games) buttons.at(game)->SetParent(view);
}

}  // namespace

void MainGameButtonScript::WhenCreated() {
    instance = this;
    GetGameList();
    for (int game = 0; game < std::ssize(gameInfo->gameImages); ++game) {
        GLP_buttonList.push_back(BuildButton(GLP_ButtonPrefab, GLP_buttonHolder, game));
        GMP_buttonList.push_back(BuildButton(GMP_ButtonPrefab, GMP_buttonHolder, game));
    }
}

void MainGameButtonScript::GetGameList() {
    attentionList = GetEachTypeGameList(attentionGameList);
    spatialList = GetEachTypeGameList(spatialGameList);
    decisionList = GetEachTypeGameList(decisionGameList);
    memoryList = GetEachTypeGameList(memoryGameList);
    multitaskList = GetEachTypeGameList(multitaskGameList);
}

std::vector<int> MainGameButtonScript::GetEachTypeGameList(std::string_view list) {
    std::vector<int> games;
    for (const std::string& entry : Strings::Split(list, ',')) {
        // Entries that don't parse as a number are dropped, and the rest keep their order.
        if (auto game = Numbers::ParseInt(entry)) games.push_back(*game);
    }
    // The entries are indices, so `gameID` is matched as an index, not as an id.
    if (Edition::IsIndian()) std::erase(games, IndianVersion::instance->gameID);
    return games;
}

std::vector<int> MainGameButtonScript::GamesOf(int category) const {
    if (category < 0 || category >= CATEGORY_COUNT) return {};
    // The array holds pointers, so just the chosen list is copied for the caller.
    return *std::array{&attentionList, &spatialList, &decisionList, &memoryList, &multitaskList}[category];
}

Ref<Object> MainGameButtonScript::BuildButton(Ref<Object> prefab, Ref<Object> holder, int game) const {
    // Names and text keys count from 1, icons and `gameId` from 0: game 0 becomes "Game1" with the
    // icon at 0.
    int id = game + 1;
    auto button = Copy(prefab, holder);
    button->name = "Game" + std::to_string(id);
    button->Get<GameButtonDragClick>()->gameId = game;
    button->Find("Image/Image")->Get<Picture>()->image = gameInfo->GetGameIcon(game);
    Localize(button->Find("TitleText")->Get<Label>(), GameInfo::TitleKey(id));
    // The carousel's cards have none: the panel below it describes the centred game.
    if (auto label = button->Find("DescText")) Localize(label->Get<Label>(), GameInfo::DescriptionKey(id));
    ShowHeadbandBadge(button->Find("EEG"), game, gameInfo->GetGameTitle(id));
    return button;
}

// Shows the badge if the game's entry in `isEEGGame` is not 0, and places it after the title. A
// title of length 12 asks for x = 5 · 12 + 50 = 110, which is taken if the template's x is not
// smaller. A game beyond the end of that table is logged and its badge left as the template has
// it.
void MainGameButtonScript::ShowHeadbandBadge(Ref<Object> badge, int game, const std::string& title) const {
    if (game >= std::ssize(MainGame::isEEGGame)) {
        Log::Info("THERE ARE {} images but only {} games inside the gameSettings.csv file ", game,
                  MainGame::isEEGGame.size());
        return;
    }
    badge->SetActive(MainGame::isEEGGame[game] != 0);
    // It follows the title's length as far as the picture's corner, where the template has it.
    badge->at.x = std::min(badge->at.x, static_cast<float>(5 * Strings::Length(title) + 50));
}

void MainGameButtonScript::CreateButton(int _PanelChoice) {
    std::vector<int> games = GamesOf(_PanelChoice);
    // The order differs between the views: the grid is initialised before its buttons arrive, the
    // carousel after.
    if (menu->i_GamePanelIndex == MenuButtonManager::GRID_VIEW) {
        gridScroll->PanelChoice = _PanelChoice;
        gridScroll->InitGridLayout();
        Deal(GMP_buttonList, games, GMP_buttonHolder, gridScroll->object);
    } else {
        infiniteScroll->i_PanelChoice = _PanelChoice;
        Deal(GLP_buttonList, games, GLP_buttonHolder, infiniteScroll->object);
        infiniteScroll->Init();
    }
    // Tested last, so that a category such as −1, for which `GamesOf` gives no games, has already
    // emptied the view. The scroller's panel choice holds the bad value by then.
    if (_PanelChoice < 0 || _PanelChoice >= CATEGORY_COUNT) {
        throw std::runtime_error("Error when on GameCategoryPanel, panelHolder is null");
    }
}
