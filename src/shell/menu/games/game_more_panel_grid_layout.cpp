#include "shell/menu/games/game_more_panel_grid_layout.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/label.h"
#include "engine/controls/scroll_view.h"
#include "engine/layout/grid_layout.h"

namespace {

constexpr float WIDEST = 1792;
constexpr float MARGIN = 56;
constexpr float GAP = 32;
/// Above the first row and below the last.
constexpr float AIR = 40;
/// Between a tile's edge and what lies on it.
constexpr float INSET = 32;
constexpr float PICTURE_TO_TITLE = 20;
constexpr float TITLE_TO_DESCRIPTION = 6;
/// A narrower tile has less of an inset beside its texts.
constexpr float ROOMY_TILE = 380;
constexpr float NARROW_INSET = 16;

/// Gives how far below the picture they end.
float StackTexts(Ref<Object> button, float tileWidth) {
    const float width = tileWidth - 2 * (tileWidth >= ROOMY_TILE ? INSET : NARROW_INSET);
    auto place = [&](Ref<Object> text, float top) {
        text->at.y = -top;
        text->size = {width, text->Get<Label>()->PreferredHeight(width)};
        return top + text->size.y;
    };
    const float titleEnd = place(button->Find("TitleText"), PICTURE_TO_TITLE);
    return place(button->Find("DescText"), titleEnd + TITLE_TO_DESCRIPTION);
}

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
    float textHeight = 0;
    for (const auto& button : object->Children()) textHeight = std::max(textHeight, StackTexts(button, width));
    Vec2 tile{width, INSET + grid->cellSize.y + textHeight + INSET};
    for (const auto& button : object->Children()) {
        button->Find("Tile")->Place({.at = {0, INSET}, .size = tile, .anchors = Anchors::Top});
    }
    grid->spacing = tile + GAP - grid->cellSize;
    grid->padding = {.top = AIR + INSET, .bottom = textHeight + INSET + AIR};
}
