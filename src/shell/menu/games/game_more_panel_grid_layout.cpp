#include "shell/menu/games/game_more_panel_grid_layout.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/label.h"
#include "engine/controls/scroll_view.h"
#include "engine/layout/grid_layout.h"

namespace {

constexpr float WIDEST = 1792;
constexpr float MARGIN = 48;
constexpr float GAP = 24;
/// Between a tile's edge and what lies on it.
constexpr float INSET = 24;
constexpr float TEXT_INSET = 16;

}  // namespace

bool GameMorePanelGridLayout::CheckScreenOrientation() { return Canvas::Size().x > Canvas::Size().y; }

void GameMorePanelGridLayout::InitGridLayout() {
    DisplayButtonHolder->columnCount = CheckScreenOrientation() ? 4 : 3;
    DisplayButtonHolder->cellSize = Vec2(std::min(Canvas::Size().x, Canvas::Size().y) / 5);
    scrollView->StopMovement();
    object->at = {};
}

// All tiles are as high as the one with the most text, which depends on the language and the screen.
void GameMorePanelGridLayout::FitTiles() {
    auto grid = DisplayButtonHolder;
    float width = (std::min(Canvas::Size().x - 2 * MARGIN, WIDEST) + GAP) / static_cast<float>(grid->columnCount) - GAP;
    float textWidth = width - 2 * TEXT_INSET;

    float textHeight = 0;
    for (const auto& button : object->Children()) {
        float used = TEXT_INSET;
        for (const auto& label : button->All<Label>()) {
            label->object->at.y = -used;
            label->object->size = {textWidth, label->PreferredHeight(textWidth)};
            used += label->object->size.y;
        }
        textHeight = std::max(textHeight, used);
    }

    Vec2 tile{width, INSET + grid->cellSize.y + textHeight + INSET};
    for (const auto& button : object->Children()) {
        button->Find("Tile")->Place({.at = {0, INSET}, .size = tile, .anchors = Anchors::Top});
    }
    grid->spacing = tile + GAP - grid->cellSize;
    grid->padding = {.top = GAP + INSET, .bottom = textHeight + INSET + 2 * GAP};
}
