/*
 * Writes numbers and percentages with the marks of the present language. A number is first
 * formatted with "," and "." and then rewritten character by character, while a percentage takes
 * its pattern from a text.
 */
#include "shell/localization/shown_number.h"

#include <algorithm>
#include <cmath>

#include "engine/text/numbers.h"
#include "shell/localization/text_handler.h"

namespace {

/// What stands between thousands and before decimals.
struct NumberMarks {
    Language language;
    const char* thousands;
    const char* decimals;
    /// Four digits stand together.
    float groupedFrom;
};

constexpr NumberMarks USUAL_MARKS{Language::NONE, ",", ".", 1000};
constexpr NumberMarks OTHER_MARKS[] = {
    {Language::DE, ".", ",", 1000},
    {Language::HU, "\u00A0", ",", 10'000},
    {Language::ES, ".", ",", 10'000},
    {Language::TR, ".", ",", 1000},
};

const NumberMarks& Marks() {
    // Languages without a row of their own fall back to `USUAL_MARKS`.
    const auto found = std::ranges::find(OTHER_MARKS, TextHandler::GetLanguage(), &NumberMarks::language);
    return found == std::end(OTHER_MARKS) ? USUAL_MARKS : *found;
}

}  // namespace

std::string ShownNumber(float value, std::string_view form) {
    const NumberMarks& marks = Marks();
    std::string shown;
    // 1234.5 formatted as "1,234.5" becomes "1234,5" in Spanish: the comma is dropped below 10,000
    // and the point turns into a comma.
    for (const char mark : Numbers::Format(value, form)) {
        if (mark == '.') {
            shown += marks.decimals;
        } else if (mark != ',') {
            shown += mark;
        } else if (std::abs(value) >= marks.groupedFrom) {
            shown += marks.thousands;
        }
    }
    return shown;
}

std::string ShownPercent(float value) {
    // The sign goes before the whole text, so a pattern like "%95" gives "-%95".
    return (value < 0 ? "-" : "") + Localized("Settings_Percent", Numbers::Format(std::abs(value), "0"));
}
