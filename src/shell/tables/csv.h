#pragma once

#include <string>
#include <string_view>
#include <vector>

/// The two ways in which a line of a table is cut into cells.
class Csv {
public:
    using Row = std::vector<std::string>;

    /// A cell in double quotes may hold commas. The quotes at its ends are dropped; doubled ones inside stay doubled.
    static Row Cells(std::string_view line);
    /// Cuts at every comma but those written as "~,".
    static Row PlainCells(std::string_view line);

    /// The lines that end with a line feed; what follows the last one is not a line.
    static std::vector<std::string> EndedLines(std::string_view text);
};
