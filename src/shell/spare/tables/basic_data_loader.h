#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

/// Reads comma-separated tables into rows of cells.
class BasicDataLoader : public Component {
public:
    using Row = std::vector<std::string>;
    using Table = std::vector<Row>;

    /// The resources that `InitData` reads.
    std::vector<std::string> text;
    /// What `InitData` has read, a table for each resource.
    std::vector<Table> textList;
    /// A table given as text. Unless it is empty, it is read in place of the resources.
    std::string c_txt;
    /// What `InitDataCTxt` has read.
    Table dataList;

    /// Cuts at plain commas, and takes what follows the last line feed as a row too. Only the first resource is read
    /// from line `start`; the others from their beginning.
    void InitData(int start);
    /// Reads `c_txt` from line `start` and understands quoted cells. A last line without a line feed is left out.
    void InitDataCTxt(int start);
    /// `InitDataCTxt` for 0, else `InitData`.
    void Init(int tmp);
};
