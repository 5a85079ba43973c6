/*
 * Cuts table text into lines and lines into cells, by quotes in Cells and by an escaped comma in
 * PlainCells.
 */
#include "shell/tables/csv.h"

#include "engine/text/strings.h"

namespace {

constexpr size_t NOWHERE = std::string_view::npos;

/// One past the quote that closes the cell beginning at `start`, if it is a quoted one.
size_t EndOfQuotedCell(std::string_view line, size_t start) {
    if (!line.substr(start).starts_with('"')) return NOWHERE;
    size_t end = NOWHERE;
    // A quote followed by another is a doubled one inside the cell, so the search goes on after
    // the pair.
    for (size_t quote = line.find('"', start + 1); quote != NOWHERE; quote = line.find('"', quote + 2)) {
        end = quote + 1;
        if (!line.substr(end).starts_with('"')) break;
    }
    return end;
}

}  // namespace

Csv::Row Csv::Cells(std::string_view line) {
    Row cells;
    for (size_t start = 0;;) {
        // For "a,b",c the quoted cell ends at 5, so the comma at 2 does not cut it; the next cell
        // starts at 6.
        size_t end = EndOfQuotedCell(line, start);
        if (end == NOWHERE) end = line.find(',', start);
        cells.push_back(Strings::Trim(line.substr(start, end - start), "\""));
        const size_t comma = line.find(',', end);
        if (comma == NOWHERE) return cells;
        start = comma + 1;
    }
}

Csv::Row Csv::PlainCells(std::string_view line) {
    // a~,b,c becomes a~~b,c, is cut into a~~b and c, and ends as a,b and c.
    Row cells = Strings::Split(Strings::ReplaceAll(line, "~,", "~~"), ',');
    for (std::string& cell : cells) cell = Strings::ReplaceAll(cell, "~~", ",");
    return cells;
}

std::vector<std::string> Csv::EndedLines(std::string_view text) {
    std::vector<std::string> lines = Strings::Split(text, '\n');
    lines.pop_back();
    return lines;
}
