#include "gameframework/tables/game_table.h"

#include <cmath>

#include "engine/core/log.h"
#include "engine/storage/resources.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"

namespace {

constexpr size_t HEADING_LINES = 3;
constexpr int MOST_COLUMNS = 256;

float NumberIn(const std::string& cell) {
    float number = Numbers::ParseFloat(cell).value_or(0);
    return std::isfinite(number) ? number : 0;
}

}  // namespace

std::vector<GameTable::TextRow> GameTable::ReadTexts(const std::string& resource) {
    std::vector<std::string> lines = Strings::Split(Resources::ReadText(resource).value_or(""), '\n');
    if (!lines.back().empty()) Log::Warning("{}: the last line has no line feed and is not read", resource);
    lines.pop_back();

    int columnCount =
        lines.size() > HEADING_LINES ? Numbers::ParseInt(Strings::Split(lines[1], ',')[0]).value_or(0) : 0;
    if (columnCount < 1 || columnCount > MOST_COLUMNS) {
        Log::Error("{} has no rows, or does not say how many columns it has", resource);
        return {};
    }

    std::vector<TextRow> rows;
    for (size_t i = HEADING_LINES; i < lines.size(); ++i) {
        rows.push_back(Strings::Split(lines[i], ','));
        rows.back().resize(columnCount);
    }
    return rows;
}

std::vector<TableRow> GameTable::ReadNumbers(const std::string& resource, TableRow::Check check) {
    std::vector<TableRow> rows;
    for (const TextRow& texts : ReadTexts(resource)) {
        std::vector<float> numbers;
        for (const std::string& cell : texts) numbers.push_back(NumberIn(cell));
        rows.emplace_back(fmt::format("{}, row {}", resource, rows.size()), std::move(numbers));
        if (check) check(rows.back());
    }
    return rows;
}
