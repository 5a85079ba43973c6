#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "gameframework/tables/table_row.h"

/// A packaged level or weightage table, as comma-separated text:
///
///     Bells                   a title
///     3,10                    the number of columns, and of levels
///     level,bells,points      the names of the columns
///     1,3,50                  row 0, and so on; every line ends with a line feed
class GameTable {
public:
    using TextRow = std::vector<std::string>;

    /// What a table's second line says.
    struct Size {
        int columns = 0;
        int levels = 0;
    };

    static Size ReadSize(const std::string& resource);
    /// The rows of that resource, each as long as the table says; missing cells are empty.
    static std::vector<TextRow> ReadTexts(const std::string& resource);
    /// The same as numbers, 0 where a cell holds none, after `check` has seen each row.
    static std::vector<TableRow> ReadNumbers(const std::string& resource, TableRow::Check check = nullptr);

    /// An index past the end gives the last row. A table without rows throws.
    template <class Row>
    static const Row& RowAt(const std::vector<Row>& rows, int index) {
        return rows.at(std::min(index, static_cast<int>(rows.size()) - 1));
    }
};
