#pragma once

#include "engine/core/component.h"

class GridLayout;
class ScrollView;

/// Sizes the grid of one category's games. A cell is a game's picture; its tile, with the texts, reaches into the
/// room between the cells.
class GameMorePanelGridLayout : public Component {
public:
    Ref<GridLayout> DisplayButtonHolder;
    Ref<ScrollView> scrollView;
    /// The category on show; −1 before the first.
    int PanelChoice = -1;

    /// Sizes the cells for the screen and scrolls to the top.
    void InitGridLayout();
    void UpdateLayout() { InitGridLayout(); }
    /// Whether the canvas is wider than high.
    static bool CheckScreenOrientation();

    void WhenShown() override { UpdateLayout(); }
    void AfterFrame() override { FitTiles(); }

private:
    void FitTiles();
};
