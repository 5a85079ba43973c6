#pragma once

#include "engine/layout/layout_group.h"

/// Places children one after another. Each keeps its size, unless it grows (see `LayoutItem`) or is stretched.
class LineLayout : public LayoutGroup {
public:
    float spacing = 0;
    /// The children become as high as the row, or as wide as the column.
    bool stretch = false;

protected:
    explicit LineLayout(int axis) : along(axis) {}

    float ContentLength(int axis) const override;
    void Arrange(int axis) override;

private:
    void ArrangeAlong();
    void ArrangeAcross(int axis);

    int along;
};

/// From left to right.
class RowLayout : public LineLayout {
public:
    RowLayout() : LineLayout(0) {}
};

/// From the top down.
class ColumnLayout : public LineLayout {
public:
    ColumnLayout() : LineLayout(1) {}
};
