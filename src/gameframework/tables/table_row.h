#pragma once

#include <string>
#include <vector>

/// One row of numbers of a level or weightage table.
class TableRow {
public:
    /// Makes a row playable, with `Clamp`. It is called once for each row when the table is read.
    using Check = void (*)(TableRow& row);

    /// `place` names the row in the log.
    TableRow(std::string place, std::vector<float> values) : where(std::move(place)), cells(std::move(values)) {}

    /// A column that the table lacks throws.
    float operator[](int column) const { return cells.at(column); }
    /// The cell cut towards zero.
    int Whole(int column) const;
    int ColumnCount() const { return static_cast<int>(cells.size()); }

    /// Brings a cell that lies outside the range into it, and logs that. Where the two cross, `most` holds.
    void Clamp(int column, float least, float most);

private:
    std::string where;
    std::vector<float> cells;
};
