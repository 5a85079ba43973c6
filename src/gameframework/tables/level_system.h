#pragma once

#include "engine/core/component.h"
#include "gameframework/tables/game_table.h"

/// A scene's table of numbers, read and checked when the scene starts or at its first use.
class LevelSystem : public Component {
public:
    std::string levelObj;
    TableRow::Check check = nullptr;

    /// An index past the end gives the last row.
    TableRow GetLevelData(int index) { return GameTable::RowAt(Rows(), index); }
    void ReloadTextData() { dataList = GameTable::ReadNumbers(levelObj, check); }

    void WhenStarted() override { Rows(); }

private:
    const std::vector<TableRow>& Rows() {
        if (dataList.empty()) ReloadTextData();
        return dataList;
    }

    std::vector<TableRow> dataList;
};
