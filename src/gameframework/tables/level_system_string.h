#pragma once

#include "gameframework/tables/level_table.h"

/// A scene's table of texts.
class LevelSystem_String : public LevelTable<GameTable::TextRow> {
private:
    std::vector<GameTable::TextRow> ReadRows() const override { return GameTable::ReadTexts(levelObj); }
};
