#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "gameframework/tables/game_table.h"

/// A scene's table, read when the scene starts or at its first use.
template <class Row>
class LevelTable : public Component {
public:
    /// The resource.
    std::string levelObj;
    /// How many columns and levels the table says it has, once it has been read.
    int i_colOfData = 0;
    int i_level = 0;

    /// An index past the end gives the last row.
    Row GetLevelData(int index) {
        ReadOnce();
        return GameTable::RowAt(dataList, index);
    }

    void ReloadTextData() {
        const GameTable::Size size = GameTable::ReadSize(levelObj);
        i_colOfData = size.columns;
        i_level = size.levels;
        dataList = ReadRows();
    }

    void WhenStarted() override { ReadOnce(); }

private:
    virtual std::vector<Row> ReadRows() const = 0;

    void ReadOnce() {
        if (dataList.empty()) ReloadTextData();
    }

    std::vector<Row> dataList;
};
