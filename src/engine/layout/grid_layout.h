#pragma once

#include "engine/layout/layout_group.h"

/// Places children in cells of one size, row by row from the top left.
class GridLayout : public LayoutGroup {
public:
    Vec2 cellSize{100, 100};
    Vec2 spacing;
    /// 0 makes as many columns as there is room for.
    int columnCount = 0;

protected:
    float ContentLength(int axis) const override;
    void Arrange(int axis) override;

private:
    int Columns(int itemCount) const;
};
