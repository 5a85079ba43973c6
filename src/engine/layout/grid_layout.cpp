/*
 * Takes both the grid's size and each cell's place from one column count, so that the two agree.
 */
#include "engine/layout/grid_layout.h"

#include <algorithm>

#include "engine/math/maths.h"

namespace {

/// Lets cells that fill the width exactly fit in spite of rounding.
constexpr float SLACK = 0.01f;

}  // namespace

float GridLayout::ContentLength(int axis) const {
    int count = static_cast<int>(Items().size());
    if (count == 0) return 0;
    int columns = Columns(count);
    // Rows round up: 7 items in 3 columns make (7 + 2) / 3 = 3.
    int cells = axis == 0 ? std::min(columns, count) : (count + columns - 1) / columns;
    return static_cast<float>(cells) * (cellSize[axis] + spacing[axis]) - spacing[axis];
}

void GridLayout::Arrange(int axis) {
    std::vector<Ref<Object>> items = Items();
    int count = static_cast<int>(items.size());
    int columns = Columns(count);
    float lead = Lead(axis, InnerLength(axis) - ContentLength(axis));
    for (int i = 0; i < count; ++i) {
        int cell = axis == 0 ? i % columns : i / columns;
        Put(items[i], axis, lead + static_cast<float>(cell) * (cellSize[axis] + spacing[axis]), cellSize[axis]);
    }
}

int GridLayout::Columns(int itemCount) const {
    if (columnCount > 0) return columnCount;
    // A fitted width follows from the columns, so they are counted from `maxSize`, not from the
    // present width.
    float room = fitWidth ? maxSize.x - padding.left - padding.right : InnerLength(0);
    // The last cell needs no spacing after it, so one is added to the room: 320 holds three cells
    // of 100 spaced by 10, as 330 / 110 = 3. At least 1, even without items, since callers divide
    // by it.
    return std::max(1, std::min(Truncate(Ratio(room + spacing.x + SLACK, cellSize.x + spacing.x)), itemCount));
}
