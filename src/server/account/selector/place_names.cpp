/*
 * Makes the plain texts in which a search looks for a place. ICU supplies a country's names in up
 * to three languages, and a table, read once at the first lookup, supplies further names for
 * countries and cities. Both go through Plain, so they can be compared in one form.
 */
#include "server/account/selector/place_names.h"

#include <unicode/locid.h>
#include <unicode/normalizer2.h>

#include <map>

#include "engine/canvas/typography.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "shell/tables/csv.h"

namespace {

/// Each line has a country's code or a city's label, and then its further names.
constexpr const char* TABLE = "server/account/selector/place_names.csv";

/// What has no accent that could be taken off, and yet is typed plainly or not at all.
const std::map<char32_t, std::string_view> SPELLINGS = {
    {U'Æ', "Ae"}, {U'æ', "ae"}, {U'Đ', "D"},  {U'đ', "d"}, {U'ı', "i"}, {U'Ł', "L"}, {U'ł', "l"},
    {U'Ø', "O"},  {U'ø', "o"},  {U'ß', "ss"}, {U'.', ""},  {U'\'', ""}, {U'’', ""},  {U'&', "and"},
};

std::map<std::string, std::string> ReadTable() {
    std::map<std::string, std::string> names;
    for (const std::string& line : Csv::EndedLines(Resources::ReadText(TABLE).value_or(""))) {
        const size_t comma = line.find(',');
        // A line "XX,One,Two" is stored under "XX" as "One Two". A later line with the same key
        // replaces the earlier one.
        names[line.substr(0, comma)] = PlaceNames::Plain(Strings::ReplaceAll(line.substr(comma + 1), ",", " "));
    }
    return names;
}

std::string FurtherNames(const std::string& place) {
    static const std::map<std::string, std::string> table = ReadTable();
    const auto found = table.find(place);
    return found == table.end() ? "" : found->second;
}

}  // namespace

std::string PlaceNames::Plain(std::string_view name) {
    UErrorCode error = U_ZERO_ERROR;
    std::string decomposed;
    // NFKD splits "ó" into "o" and a combining accent, which the loop below drops. "Ł" does not
    // split, and so needs its entry in SPELLINGS.
    icu::Normalizer2::getNFKDInstance(error)
        ->normalize(icu::UnicodeString::fromUTF8(name), error)
        .toUTF8String(decomposed);

    std::string plain;
    for (const char32_t c : Strings::CodePoints(decomposed)) {
        if (u_charType(static_cast<UChar32>(c)) == U_NON_SPACING_MARK) continue;
        const auto spelling = SPELLINGS.find(c);
        plain += spelling == SPELLINGS.end() ? Strings::FromCodePoints({&c, 1}) : spelling->second;
    }
    return plain;
}

std::string PlaceNames::OfCountry(const std::string& code) {
    const icu::Locale country("", code.c_str());
    icu::Locale home = country;
    UErrorCode error = U_ZERO_ERROR;
    // Adds the language most likely spoken there: "PL" becomes Polish as written in Poland.
    home.addLikelySubtags(error);

    std::string names;
    for (const icu::Locale& language : {icu::Locale(Typography::Language().c_str()), home, icu::Locale::getEnglish()}) {
        icu::UnicodeString name;
        // toUTF8String appends, so the names pile up in one text. The space after the last one
        // keeps the further names apart from it.
        country.getDisplayCountry(language, name).toUTF8String(names);
        names += ' ';
    }
    return Plain(names) + FurtherNames(code);
}

std::string PlaceNames::OfCity(const std::string& label) { return FurtherNames(label); }
