#pragma once

#include <string>
#include <vector>

#include "engine/math/vec.h"

/// A row of "cities.csv".
struct City {
    // Keys of texts. A city that is a state has no country.
    std::string name;
    std::string country;
    /// On the map.
    Vec2 place;
    /// Hours from GMT.
    float offset = 0;
    /// How the pictures of its skyline, of the lit windows and of its stamp are called.
    std::string skyline = "london";

    /// Logs and skips a row that is damaged. Without two zones among the rest, it gives two cities that have them.
    static std::vector<City> LoadCitiesData(const std::string& text);

    /// "GMT +8", "GMT 0", "GMT -3".
    std::string ZoneText() const;
};
