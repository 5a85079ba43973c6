/*
 * Assembles the games tab and connects its two managers: `MenuButtonManager` for the categories
 * and view buttons, and `GamePanelManager` for the views and their transitions. The helpers pass
 * results on through the fields of these managers and of the game list, so their order matters.
 * The list comes first, then the views that fill it, then the category menu, then the view buttons
 * that hang on both. Resetting and state keeping come last, because they look up components that
 * the earlier steps have added.
 */
#include "shell/menu/scene/games_tab.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "gameframework/catalogue/game_catalogue.h"
#include "shell/colors/set_image_color_button_game.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/menu/categories/swelling_sun.h"
#include "shell/menu/game_panel_manager.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/games/game_more_panel_grid_layout.h"
#include "shell/menu/games/line_extending.h"
#include "shell/menu/games/view_button_alignment.h"
#include "shell/menu/load_saved_ui_state.h"
#include "shell/menu/main_game_button_script.h"
#include "shell/menu/menu_button_manager.h"
#include "shell/menu/menu_panels.h"
#include "shell/menu/scene/category_menu.h"
#include "shell/menu/scene/game_views.h"
#include "shell/menu/scene/tab_bar.h"
#include "shell/navigation/load_level.h"
#include "shell/navigation/uncovered_esc_button.h"

namespace {

// The info, its loader and the list all sit on the tab's panel. The loader is set here because the
// cards of both views copy it into their button states.
Ref<MainGameButtonScript> AddGameList(Ref<Object> panel, Ref<Object> blocker) {
    auto info = panel->Add<GameInfo>();
    info->buttonLoader = panel->Add<LoadLevel>();
    info->buttonLoader->blocker = blocker;

    auto list = panel->Add<MainGameButtonScript>();
    list->gameInfo = info;
    // There is one list per component, taken from the catalogue while the menu is being built.
    list->attentionGameList = GameCatalogue::MenuList(TarvelComponent::Attention);
    list->spatialGameList = GameCatalogue::MenuList(TarvelComponent::SpatialSkills);
    list->decisionGameList = GameCatalogue::MenuList(TarvelComponent::DecisionMaking);
    list->memoryGameList = GameCatalogue::MenuList(TarvelComponent::Memory);
    list->multitaskGameList = GameCatalogue::MenuList(TarvelComponent::Multitasking);
    return list;
}

/// What stands beneath and beside the arc of categories.
void AddWelcome(Ref<Object> panel, Ref<MenuButtonManager> menu, Ref<MenuPanels> tabs) {
    // The view, the logo and the question are handed to the menu manager one by one, so that it
    // can treat them separately.
    auto view = panel->AddChild("GameCategoryPanel", Filling());
    AddEntrance(view, 0.3f);
    menu->GameCategoryPanel = view;
    menu->logoObj =
        AddPicture(view, "Logo", "shell/art/mark.svg", {.at = {0, 157}, .size = {252, 252}, .anchors = Anchors::Bottom})
            ->object;
    menu->logoText = AddText(view, "Question", "Menu_Question", TypeStyle::Body.Sized(44),
                             {.at = {0, 74}, .size = {860, 72}, .anchors = Anchors::Bottom})
                         ->object;
    // The button is silent, and its click goes to the tabs' `MenuPanels` and not to this tab's
    // managers.
    auto about = AddBead(view, "AboutButton", "info", {.at = {-64, -48}, .anchors = Anchors::TopRight},
                         ButtonColors::White, ButtonLook::SILENT);
    about->clicked += {tabs, &MenuPanels::OpenAbout};
}

// This needs `views->DBA` from the category menu and `views->GameMorePanel` from the grid view, so
// both must have been added before.
void AddViewButtons(Ref<MenuButtonManager> menu, Ref<GamePanelManager> views) {
    const Placement place{.at = {-Measure::MARGIN, 32}, .anchors = Anchors::BottomRight, .active = false};
    auto more = AddButton(menu->object, "ViewMoreButton", "Menu_ViewMore", place,
                          {.colors = ButtonColors::White, .icon = "more", .fontSize = 36});
    auto less = AddBead(menu->object, "ViewLessButton", "back",
                        {.at = {40, -44}, .anchors = Anchors::TopLeft, .active = false}, ButtonColors::Deck);
    // Each button is paired with the view it leads to, so "view more" passes `GRID_VIEW` and "view
    // less" passes `CAROUSEL_VIEW`.
    for (auto [button, view] :
         {std::pair(more, MenuButtonManager::GRID_VIEW), std::pair(less, MenuButtonManager::CAROUSEL_VIEW)}) {
        button->object->Add<OpacityGroup>();
        button->clicked += {menu, &MenuButtonManager::SetCurrentDisplayedGamePanelIndex, view};
        // A change of view morphs the categories, which are to stay in their row.
        button->clicked += {views->DBA, &DynamicButtonAlignment::SetCircleToStraight, true};
        // The order is that of the pairs above: "view more" is at index 0 and "view less" at index
        // 1.
        menu->Arr_ViewButtons.push_back(button->object);
    }
    // On top of the two shared listeners, "view more" has two of its own and "view less" has one.
    more->clicked += {views, &GamePanelManager::ClickShowMore};
    more->clicked += {views, &GamePanelManager::FadeOffPanel};
    less->clicked += {views, &GamePanelManager::ClickShowLess};
    // This lets the back key press "view less" while nothing covers it.
    less->object->Add<UncoveredEscButton>();

    // The component goes on the category menu's object, which is where `ResetOnClick` and
    // `AddStateKeeper` look for it.
    auto pair = views->DBA->object->Add<ViewButtonAlignment>();
    pair->menu = menu;
    pair->ViewMoreButton = more->object;
    pair->ViewLessButton = less->object;
    // The line is found by its component somewhere beneath the grid view, where `AddGridView` has
    // put it.
    pair->ViewLessLine = views->GameMorePanel->GetBelow<LineExtending>();
    // The placeholder uses the same placement as "view more", so it still marks that spot when the
    // button itself has been moved.
    pair->SetMarks(menu->object->AddChild("ViewButtonPlace", place));
}

/// It covers only the corners of the view buttons, which are still on their way in; categories and games stay in reach.
/// The arrow of "view less" sets out beyond the edge of the screen, where the back key would reach it.
Ref<Object> AddTransitionBlocker(Ref<Object> panel) {
    // The boxes are clear in colour, so they catch touches without being seen. The blocker starts
    // inactive and is switched on by whoever holds it.
    auto blocker = panel->AddChild("TransitionBlocker", {.anchors = Anchors::Fill, .active = false});
    AddBox(blocker, "OverViewMore", Color::Clear, 0, {.size = {640, 144}, .anchors = Anchors::BottomRight});
    // The box runs from 144 units left of the screen's edge to 144 units right of it, so it also
    // covers the arrow's starting point.
    AddBox(blocker, "OverViewLess", Color::Clear, 0,
           {.at = {-144, 0}, .size = {288, 144}, .anchors = Anchors::TopLeft});
    return blocker;
}

// A click on the given button puts back five components. Two of them are looked up on the category
// menu's object, so the view buttons must have been added first.
void ResetOnClick(Ref<Button> button, Ref<MenuButtonManager> menu, Ref<GamePanelManager> views) {
    button->clicked += {views, &GamePanelManager::Reset};
    button->clicked += {menu, &MenuButtonManager::ResetAll};
    button->clicked += {views->DBA, &DynamicButtonAlignment::ResetAll};
    button->clicked += {views->DBA->Get<ViewButtonAlignment>(), &ViewButtonAlignment::ResetAll};
    button->clicked += {views->DBA->Get<SetImageColorButton_Game>(), &SetImageColorButton_Game::ResetAll};
}

// The keeper stands directly under the scene and not in the tab's panel. It only collects
// references, so all of them must be in place by now.
void AddStateKeeper(Ref<Object> scene, Ref<MenuButtonManager> menu, Ref<GamePanelManager> views) {
    auto keeper = scene->AddChild("LoadSavedUIState")->Add<LoadSavedUIState>();
    keeper->GamePanelManager = views;
    keeper->MenuButtonManager = menu;
    keeper->InfiniteScroll = menu->GameButtonListManager->infiniteScroll;
    keeper->DynamicButtonAlignment = views->DBA;
    keeper->SetImageColorButton_Game = views->DBA->Get<SetImageColorButton_Game>();
    keeper->ViewButtonAlignment = views->DBA->Get<ViewButtonAlignment>();
    // `gridScroll` sits on the scroll view's content, so this is the object that moves when the
    // grid is scrolled.
    keeper->GameMorePanel_DisplayButtonHolder = menu->GameButtonListManager->gridScroll->object;
}

}  // namespace

// The bar must have been built already, since its games panel is filled here and its games button
// gets further listeners.
void AddGamesTab(Ref<Object> scene, const AppScreen& screen, const TabBar& tabs) {
    Ref<Object> panel = tabs.games;
    auto views = panel->Add<GamePanelManager>();
    auto menu = panel->Add<MenuButtonManager>();
    auto list = AddGameList(panel, screen.blocker);
    menu->GameButtonListManager = list;
    // List and menu refer to each other, and the views built below already receive the list.
    list->menu = menu;

    AddWelcome(panel, menu, tabs.menu);
    // Both managers hold the same view object, so one that showed or hid it would do so for the
    // other too.
    menu->GameLessPanel = views->GameLessPanel = AddCarouselView(panel, list);
    menu->GameMorePanel = views->GameMorePanel = AddGridView(panel, list);
    AddCategoryMenu(panel, menu, views);
    AddViewButtons(menu, views);
    // Added after the view buttons, the blocker lies over them.
    views->BlockerForTransition = AddTransitionBlocker(panel);

    // The sun belongs to the screen and not to the tab; it gets the alignment to follow the
    // categories.
    screen.sun->object->Add<SwellingSun>()->menu = views->DBA;
    ResetOnClick(tabs.gamesButton, menu, views);
    AddStateKeeper(scene, menu, views);
}
