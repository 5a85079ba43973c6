#pragma once

#include <cstddef>
#include <string>

/// A list that the account forms offer. The server sends it, and it is kept in the data folder as a file of labels and
/// one of codes.
struct FormList {
    const char* name;
    const char* api;
    /// So many entries at its beginning have a code in the files, but no label.
    size_t unlabelled = 0;

    std::string LabelFile() const { return name + std::string(".dat"); }
    std::string CodeFile() const { return name + std::string("Code.dat"); }
    /// The resource with the English labels.
    std::string PackagedCopy() const { return "server/account/lists/" + LabelFile(); }
};

/// The lists and their files, each of which holds its entries in UTF-16 with `SEPARATOR` between them.
struct FormLists {
    static constexpr const char* SEPARATOR = ";";
    static constexpr const char* CHINESE_PREFIX = "CN_";

    static constexpr FormList EDUCATIONS{"Education", "/registration/educations", 1};
    static constexpr FormList OCCUPATIONS{"Occupation", "/registration/occupations"};
    static constexpr FormList COUNTRIES{"Country", "/registration/countries"};
    static constexpr FormList ALL[] = {EDUCATIONS, OCCUPATIONS, COUNTRIES};

    /// The cities of the country that was asked for last.
    static constexpr const char* CITY_FILE = "City.dat";
    static constexpr const char* CITY_API = "/registration/cities";
    /// The one country whose cities are packaged.
    static constexpr const char* UNITED_STATES = "US";
    static constexpr const char* US_CITIES = "server/account/lists/USCity.dat";
};
