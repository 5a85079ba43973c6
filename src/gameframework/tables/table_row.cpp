/*
 * Reads a row's cells as whole numbers and brings them into a range.
 */
#include "gameframework/tables/table_row.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/math/maths.h"

int TableRow::Whole(int column) const { return Truncate(cells.at(column)); }

void TableRow::Clamp(int column, float least, float most) {
    float& cell = cells.at(column);
    float allowed = std::min(std::max(cell, least), most);
    if (allowed == cell) return;
    // This comes before the write, since `cell` refers to the stored value itself.
    Log::Warning("{}, column {}: {} is out of range, {} is used", where, column, cell, allowed);
    cell = allowed;
}
