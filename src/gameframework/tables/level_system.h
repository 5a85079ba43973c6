#pragma once

#include "gameframework/tables/level_table.h"

/// A scene's table of numbers, whose rows are checked as they are read.
class LevelSystem : public LevelTable<TableRow> {
public:
    TableRow::Check check = nullptr;

private:
    std::vector<TableRow> ReadRows() const override { return GameTable::ReadNumbers(levelObj, check); }
};
