/*
 * Reads tables of comma-separated cells from resources. `LinesOf` splits the text, `SizeIn` takes
 * the size from the second line, `ReadTexts` brings the rows after the headings to that width, and
 * `ReadNumbers` turns them into numbers and lets the caller check each row.
 */
#include "gameframework/tables/game_table.h"

#include <cmath>

#include "engine/core/log.h"
#include "engine/storage/resources.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"

namespace {

constexpr size_t HEADING_LINES = 3;
constexpr int MOST_COLUMNS = 256;

// A cell that cannot be parsed counts as 0, and so do infinity and NaN.
float NumberIn(const std::string& cell) {
    float number = Numbers::ParseFloat(cell).value_or(0);
    return std::isfinite(number) ? number : 0;
}

std::vector<std::string> LinesOf(const std::string& resource) {
    return Strings::Split(Resources::ReadText(resource).value_or(""), '\n');
}

GameTable::Size SizeIn(const std::vector<std::string>& lines) {
    if (lines.size() < 2) return {};
    std::vector<std::string> cells = Strings::Split(lines[1], ',');
    // A missing cell becomes empty text, so both indices exist.
    cells.resize(2);
    return {Numbers::ParseInt(cells[0]).value_or(0), Numbers::ParseInt(cells[1]).value_or(0)};
}

}  // namespace

GameTable::Size GameTable::ReadSize(const std::string& resource) { return SizeIn(LinesOf(resource)); }

std::vector<GameTable::TextRow> GameTable::ReadTexts(const std::string& resource) {
    std::vector<std::string> lines = LinesOf(resource);
    if (!lines.back().empty()) Log::Warning("{}: the last line has no line feed and is not read", resource);
    // Text ending in a line feed splits into an empty last piece; what is dropped here is that
    // piece or an unfinished line.
    lines.pop_back();

    const int columnCount = lines.size() > HEADING_LINES ? SizeIn(lines).columns : 0;
    if (columnCount < 1 || columnCount > MOST_COLUMNS) {
        Log::Error("{} has no rows, or does not say how many columns it has", resource);
        return {};
    }

    std::vector<TextRow> rows;
    for (size_t i = HEADING_LINES; i < lines.size(); ++i) {
        rows.push_back(Strings::Split(lines[i], ','));
        // Short rows are filled with empty cells and long ones cut.
        rows.back().resize(columnCount);
    }
    return rows;
}

std::vector<TableRow> GameTable::ReadNumbers(const std::string& resource, TableRow::Check check) {
    std::vector<TableRow> rows;
    for (const TextRow& texts : ReadTexts(resource)) {
        std::vector<float> numbers;
        for (const std::string& cell : texts) numbers.push_back(NumberIn(cell));
        // `rows.size()` is read before the row is added, so the first is row 0.
        rows.emplace_back(fmt::format("{}, row {}", resource, rows.size()), std::move(numbers));
        if (check) check(rows.back());
    }
    return rows;
}
