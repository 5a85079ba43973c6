#pragma once

#include <string>
#include <string_view>

/// The names by which a search finds a country or city whose label is an English one.
class PlaceNames {
public:
    /// As names are compared, without accents, full stops and apostrophes, and with "and" for "&": "Łódź" is "Lodz".
    static std::string Plain(std::string_view name);

    /// A country's names in the app's language, in its own and in English, and others in everyday use; all plain, in
    /// one text.
    static std::string OfCountry(const std::string& code);
    /// A city's names beside its label, in the same form; empty if it has none.
    static std::string OfCity(const std::string& label);
};
