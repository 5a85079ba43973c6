/*
 * Reads cities from lines of comma-separated cells. Whatever the text holds, the result spans at
 * least two time zones, which TimeQuestion::Deal relies on to find a second city.
 */
#include "games/spatial/zonivar/rules/city.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"

std::vector<City> City::LoadCitiesData(const std::string& text) {
    const std::vector<std::string> lines = Strings::Lines(text);
    std::vector<City> cities;
    for (size_t line = 1; line < lines.size(); ++line) {
        std::vector<std::string> cells = Strings::Split(lines[line], ',');
        // Short rows are filled up with empty cells, so that the reads below stay in range.
        cells.resize(6);
        const auto x = Numbers::ParseFloat(cells[2]);
        const auto y = Numbers::ParseFloat(cells[3]);
        const auto offset = Numbers::ParseFloat(cells[4]);
        if (x && y && offset) {
            cities.push_back({cells[0], cells[1], {*x, *y}, *offset, cells[5]});
        } else {
            Log::Warning("Line {} of the cities is damaged", line + 1);
        }
    }
    // Some neighbours differ exactly when not all offsets are the same: 0, 0, 8 passes, while 8, 8
    // or an empty list falls through to the two cities below.
    if (std::ranges::adjacent_find(cities, std::not_equal_to(), &City::offset) != cities.end()) return cities;
    Log::Warning("The cities lie in fewer than two time zones");
    return {{"City_London", "Land_UnitedKingdom", {0, 166}, 0}, {"City_Singapore", "", {415, -35}, 8}};
}

std::string City::ZoneText() const { return (offset > 0 ? "GMT +" : "GMT ") + Numbers::ToText(offset); }
