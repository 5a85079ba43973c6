#pragma once

#include "engine/canvas/screen.h"
#include "engine/core/component.h"
#include "engine/layout/grid_layout.h"

/// Gives the grid on its object the number of columns that suits the screen's shape.
class GameDetailUpdateLayout : public Component {
public:
    int landscapeSize = 4;
    int portraitSize = 3;

    void UpdateLayout() { Get<GridLayout>()->columnCount = Screen::IsLandscape() ? landscapeSize : portraitSize; }

    void WhenShown() override { UpdateLayout(); }
};
