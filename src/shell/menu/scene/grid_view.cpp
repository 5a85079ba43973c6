/*
 * Builds the grid view of a category's games: a clipped scroll area below the category row, a line
 * along its upper edge, and the template for the grid's buttons. `GameMorePanelGridLayout` sits on
 * the scrolled content and refers to the scroll view and to the layout that arranges the buttons.
 * The list receives that component, the holder and the template.
 */
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "engine/layout/grid_layout.h"
#include "shell/kit/kit.h"
#include "shell/menu/games/game_more_panel_grid_layout.h"
#include "shell/menu/games/line_extending.h"
#include "shell/menu/main_game_button_script.h"
#include "shell/menu/scene/game_card.h"
#include "shell/menu/scene/game_views.h"

namespace {

/// The room above the grid, for the row of categories.
constexpr float TOP = 232;

// The content is attached to the top edge and `fitHeight` lets it grow with its rows, which gives
// the scroll view its length to scroll.
Ref<GameMorePanelGridLayout> AddGrid(Ref<Object> view) {
    auto window = view->AddChild("Grid", Filling({.top = TOP}));
    // Without the clip, rows scrolled upwards would show behind the categories.
    window->Add<Clip>();
    auto scroll = window->Add<ScrollView>();
    scroll->content = window->AddChild("Content", {.anchors = Anchors::TopEdge});
    auto thumb = AddScrollThumb(scroll);
    thumb->color = Palette::Base;
    // The thumb is moved 20 units to the left, away from the edge.
    thumb->object->at.x = -20;

    auto grid = scroll->content->Add<GameMorePanelGridLayout>();
    grid->scrollView = scroll;
    grid->DisplayButtonHolder = scroll->content->Add<GridLayout>();
    grid->DisplayButtonHolder->alignment = Anchors::Top;
    grid->DisplayButtonHolder->fitHeight = true;
    return grid;
}

/// The grid's layout sizes the tile and stacks the texts.
Ref<Object> AddButtonTemplate(Ref<Object> holder, Ref<ScrollView> scroll, Ref<GameInfo> info) {
    // The tile is added before the card's parts, so the picture and badge are drawn over it.
    auto button = holder->AddTemplate("GridButton");
    auto tile = button->AddChild("Tile");
    AddShape(tile, "Edge", Palette::Line, Measure::PANEL_RADIUS, {.at = {0, -Measure::EDGE}, .anchors = Anchors::Fill});
    AddBox(tile, "Face", Palette::White, Measure::PANEL_RADIUS, Filling());
    MakeGameCard(button, scroll, info);

    // Both texts start from the same place, directly beneath the button, and would overlap if the
    // layout did not move them.
    const Placement below{.size = {300, 48}, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f, 1)};
    AddText(button, "TitleText", "", TypeStyle::Strong.Sized(32).Spaced(1.25f), below);
    AddText(button, "DescText", "", TypeStyle::Caption.Sized(30).Spaced(1.3f), below);
    return button;
}

}  // namespace

// The grid is stored in the list first, because the template needs its scroll view, complete with
// content.
Ref<Object> AddGridView(Ref<Object> panel, Ref<MainGameButtonScript> list) {
    auto view = panel->AddChild("GameMorePanel", {.anchors = Anchors::Fill, .active = false});
    view->Add<OpacityGroup>();
    list->gridScroll = AddGrid(view);
    // The offset equals the top margin of the scroll area, so the line marks exactly where the
    // rows are cut off.
    auto line = AddShape(view, "ViewLessLine", Palette::Line, 0, {.at = {0, -TOP}, .anchors = Anchors::Top})->object;
    line->scale.x = 2;  // for the widest screens
    // The component stands on the very object that it is given as its `Line`.
    line->Add<LineExtending>()->Line = line;

    list->GMP_buttonHolder = view->AddChild("Holder", {.active = false});
    list->GMP_ButtonPrefab = AddButtonTemplate(list->GMP_buttonHolder, list->gridScroll->scrollView, list->gameInfo);
    return view;
}
