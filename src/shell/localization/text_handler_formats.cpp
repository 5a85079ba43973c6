/*
 * Writes units, times, dates and prices in the manner of a language. `FormsOf` turns a language
 * into its row of patterns, and the public methods fill the pattern that suits the parts they were
 * given. A negative part means that it is absent. The `Shown` variants try the present language
 * and turn to English when the result is empty.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/text/date_time.h"
#include "engine/text/numbers.h"
#include "shell/localization/text_handler.h"
#include "shell/regional/edition.h"

namespace {

/// In the dates {0} is the day, {1} the month's number, {2} the year and {3} the month's name.
struct DateForms {
    const char* monthAndYear;
    const char* year;
    const char* dayAndMonth;
    const char* whole;
};

constexpr DateForms WESTERN_DATES{"{3} {2:04}", "{2:04}", "{0} {3}", "{0} {3} {2:04}"};
constexpr DateForms HAN_DATES{"{2:04}年{1}月", "{2:04}年", "{1}月{0}日", "{2:04}年{1}月{0}日"};
constexpr DateForms KOREAN_DATES{"{2:04}년{1}월", "{2:04}년", "{1}월{0}일", "{2:04}년{1}월{0}일"};

// The position of a letter here is its index in `Units`, so "h" takes entry 2. Case matters: "m"
// is minutes and "M" is months.
constexpr std::string_view UNIT_KEYS = "smhDMY";
using Units = std::array<const char*, UNIT_KEYS.size()>;
constexpr Units LATIN_UNITS{"s", "m", "h", "d", "m", "y"};
constexpr Units NO_UNITS{"", "", "", "", "", ""};

/// How one language writes numbers.
struct Forms {
    Units units;
    const char* time;
    const char* shortTime;
    DateForms dates;
    const char* currency;
};

constexpr const char* TIME = "{:02}:{:02}:{:02}";
constexpr const char* SHORT_TIME = "{:02}:{:02}";

// One row for each language in the order of `Language`; a row in the wrong place would give
// another language's patterns.
constexpr Forms FORMS[LANGUAGE_COUNT] = {
    {LATIN_UNITS, TIME, SHORT_TIME, WESTERN_DATES, "$"},
    {{"秒", "分", "小时", "天", "月", "年"}, "{:02}点{:02}分{:02}秒", "{:02}点{:02}分", HAN_DATES, "$"},
    {{"秒", "分", "時間", "日", "月", "年"}, "{:02}時{:02}分{:02}秒", "{:02}時{:02}分", HAN_DATES, "¥"},
    {{"초", "분", "시간", "일", "달", "년"}, "{:02}시{:02}분{:02}초", "{:02}시{:02}분", KOREAN_DATES, "₩"},
    {{"秒", "分", "小時", "天", "月", "年"}, "{:02}點{:02}分{:02}秒", "{:02}點{:02}分", HAN_DATES, "$"},
    {LATIN_UNITS, "{:02}:{:02}:{:02}น.", "{:02}.{:02}น.", WESTERN_DATES, "฿"},
    {NO_UNITS, "", "", WESTERN_DATES, "€"},
    {LATIN_UNITS, TIME, SHORT_TIME, WESTERN_DATES, "$"},
    {LATIN_UNITS, TIME, SHORT_TIME, WESTERN_DATES, "€"},
    {LATIN_UNITS, TIME, SHORT_TIME, WESTERN_DATES, "₺"},
};
// Stands in while no language is chosen: everything is empty but the currency.
constexpr Forms NO_FORMS{NO_UNITS, "", "", {"", "", "", ""}, "$"};

const Forms& FormsOf(Language language) {
    // If the present language is `NONE` as well, the check below leads to `NO_FORMS`.
    if (language == Language::NONE) language = TextHandler::prefLanguage;
    return language >= Language::EN && language <= Language::TR ? FORMS[IndexOf(language)] : NO_FORMS;
}

// The order of the checks matters. Day -1, month 3, year 2024 takes month and year; day -1, month
// -1, year 2024 gets past the first check and takes the year alone; day 5, month 3, year -1 takes
// day and month.
const char* DateForm(const DateForms& forms, int day, int month, int year) {
    if (day < 0 && month >= 1 && year >= 1) return forms.monthAndYear;
    if (month < 0) return forms.year;
    if (year < 0) return day < 0 ? "{3}" : forms.dayAndMonth;
    return forms.whole;
}

}  // namespace

std::string TextHandler::GetLocalizedUnit(std::string_view key, Language language) {
    // Without the length check `find` would accept "mh" as a substring at 1 and an empty key at 0.
    const size_t unit = key.size() == 1 ? UNIT_KEYS.find(key) : std::string_view::npos;
    return unit == std::string_view::npos ? "" : FormsOf(language).units[unit];
}

std::string TextHandler::GetLocalizedTime(int hours, int minutes, int seconds, Language language) {
    const Forms& forms = FormsOf(language);
    // The short pattern has two places, and the formatter ignores the surplus seconds. 9, 5 and -1
    // give "09:05" in English.
    return fmt::format(fmt::runtime(seconds < 0 ? forms.shortTime : forms.time), hours, minutes, seconds);
}

std::string TextHandler::GetLocalizedDate(int day, int month, int year, Language language) const {
    const Forms& forms = FormsOf(language);
    // Compares addresses, since `FormsOf` returns this very object when there is no language.
    if (&forms == &NO_FORMS) return "";
    // An absent month becomes January, so that a valid date can be built. Year 2000 and day 1
    // serve only to get the month's abbreviation for the key.
    const int shownMonth = std::max(month, 1);
    const std::string monthName = GetLocalizedText("Score_" + DateTime(2000, shownMonth, 1).Format("MMM"));
    return fmt::format(fmt::runtime(DateForm(forms.dates, day, month, year)), std::max(day, 1), shownMonth,
                       year > 0 ? year : 2000, monthName);
}

std::string TextHandler::GetLocalizedPrice(float value, Language language) {
    const std::string sign = value < 0 ? "-" : "";
    // The edition goes before the language here, so `language` has no effect on this form.
    if (Edition::IsIndian()) return sign + "Rs" + Numbers::ToText(std::abs(value));
    // The sign is taken off and put before the currency: -2.5 in English gives "-$2.50". The
    // amount isn't converted.
    return sign + FormsOf(language).currency + Numbers::Format(std::abs(value), "0.00");
}

std::string TextHandler::ShownUnit(std::string_view key) {
    const std::string unit = GetLocalizedUnit(key);
    // An unknown key stays empty, as English has no unit for it either.
    return unit.empty() ? GetLocalizedUnit(key, Language::EN) : unit;
}

std::string TextHandler::ShownTime(int hours, int minutes, int seconds) {
    const std::string time = GetLocalizedTime(hours, minutes, seconds);
    return time.empty() ? GetLocalizedTime(hours, minutes, seconds, Language::EN) : time;
}
