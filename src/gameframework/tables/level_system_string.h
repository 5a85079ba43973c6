#pragma once

#include "engine/core/component.h"
#include "gameframework/tables/game_table.h"

/// A scene's table of texts, read at its first use.
class LevelSystem_String : public Component {
public:
    std::string levelObj;

    /// An index past the end gives the last row.
    GameTable::TextRow GetLevelData(int index) {
        if (dataList.empty()) ReloadTextData();
        return GameTable::RowAt(dataList, index);
    }
    void ReloadTextData() { dataList = GameTable::ReadTexts(levelObj); }

private:
    std::vector<GameTable::TextRow> dataList;
};
