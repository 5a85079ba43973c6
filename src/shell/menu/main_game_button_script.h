#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"

class GameInfo;
class GameMorePanelGridLayout;
class InfiniteScroll;
class MenuButtonManager;

/// Builds a carousel button and a grid button for every game, and moves those of one category into the view on show.
/// Games are counted by their index, which is their id − 1; categories in the order of `TarvelComponent`.
class MainGameButtonScript : public Component {
public:
    /// The one created last.
    static inline Ref<MainGameButtonScript> instance;

    Ref<GameInfo> gameInfo;
    Ref<MenuButtonManager> menu;
    /// The templates of the carousel's and the grid's buttons, and the hidden holders of those not on show.
    Ref<Object> GLP_ButtonPrefab;
    Ref<Object> GMP_ButtonPrefab;
    Ref<Object> GLP_buttonHolder;
    Ref<Object> GMP_buttonHolder;
    Ref<InfiniteScroll> infiniteScroll;
    Ref<GameMorePanelGridLayout> gridScroll;

    /// By game index.
    std::vector<Ref<Object>> GLP_buttonList;
    std::vector<Ref<Object>> GMP_buttonList;

    /// The indices of each category's games, in the order in which they are shown.
    std::vector<int> attentionList;
    std::vector<int> spatialList;
    std::vector<int> decisionList;
    std::vector<int> memoryList;
    std::vector<int> multitaskList;

    /// What they are read from: indices between commas.
    std::string attentionGameList;
    std::string spatialGameList;
    std::string decisionGameList;
    std::string memoryGameList;
    std::string multitaskGameList;

    void GetGameList();
    /// Reads indices between commas, without the game that this edition hides.
    static std::vector<int> GetEachTypeGameList(std::string_view list);
    /// None for what is no category.
    std::vector<int> GamesOf(int category) const;

    /// Shows a category. What is none empties the view and throws.
    void CreateButton(int _PanelChoice);

    void WhenCreated() override;

private:
    Ref<Object> BuildButton(Ref<Object> prefab, Ref<Object> holder, int game) const;
    void ShowHeadbandBadge(Ref<Object> badge, int game, const std::string& title) const;
};
