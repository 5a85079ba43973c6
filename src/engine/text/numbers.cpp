/*
 * Formats numbers by working on their decimal digits as text, and parses text strictly. Reals are
 * first cut to the digits their type can hold while integers go in exactly; from there both take
 * one path, in which the form is read into limits and the digits are rounded, trimmed, padded and
 * grouped. The decimals of a form and the exponent of a real are read with the public integer
 * parser, so a change to parsing also reaches formatting.
 */
#include "engine/text/numbers.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/text/strings.h"

namespace {

constexpr int FLOAT_DIGITS = 7;
constexpr int DOUBLE_DIGITS = 15;

struct Form {
    size_t leastWholeDigits = 1;
    size_t leastDecimals = 0;
    size_t mostDecimals = 0;
    bool grouped = false;
};

/// A number as the decimal digits before and after its point.
struct Digits {
    bool negative = false;
    std::string whole;
    std::string decimals;
};

// In a picture form, the places from the first 0 up to the point set the least width: "#,##0"
// gives 1, "0#" gives 2, and "#." gives 0, so that zero has no whole digits. After the point,
// every character allows a decimal and each 0 demands one.
Form ReadForm(std::string_view form) {
    if (form.starts_with('F') || form.starts_with('N')) {
        size_t decimals = std::max(0, Numbers::ParseInt(form.substr(1)).value_or(2));
        return {.leastDecimals = decimals, .mostDecimals = decimals, .grouped = form[0] == 'N'};
    }
    std::string_view whole = form.substr(0, form.find('.'));
    std::string_view decimals = form.substr(std::min(whole.size() + 1, form.size()));
    std::string_view padded = whole.substr(std::min(whole.find('0'), whole.size()));
    return {.leastWholeDigits = padded.size() - std::ranges::count(padded, ','),
            .leastDecimals = static_cast<size_t>(std::ranges::count(decimals, '0')),
            .mostDecimals = decimals.size(),
            .grouped = Strings::Contains(whole, ",")};
}

// Only the digits that the type can hold count, so 1.005f is the half it was written as and not 1.00499999.
Digits SignificantDigits(double value, int count) {
    // With a count of 7, 16777216 becomes "1.677722e+07". Its point belongs after the eighth
    // digit, so a zero is appended below and the whole part is "16777220".
    std::string scientific = fmt::format("{:.{}e}", std::abs(value), count - 1);
    size_t mark = scientific.find('e');
    std::string digits = scientific[0] + scientific.substr(2, mark - 2);
    int point = *Numbers::ParseInt(scientific.substr(mark + 1)) + 1;
    // 0.00123 has the exponent -3, so `point` is -2 and two zeros go in front of its digits.
    if (point < 0) return {value < 0, "", std::string(-point, '0') + digits};
    digits.resize(std::max(point, count), '0');
    return {value < 0, digits.substr(0, point), digits.substr(point)};
}

// Only the first dropped digit decides. The carry then runs from the last kept decimal into the
// whole part: 99.5 without decimals turns "99" into "00" and gets a new leading 1.
void Round(Digits& number, size_t decimals) {
    bool carry = number.decimals.size() > decimals && number.decimals[decimals] >= '5';
    number.decimals.resize(decimals, '0');
    for (std::string* part : {&number.decimals, &number.whole}) {
        for (auto digit = part->rbegin(); carry && digit != part->rend(); ++digit) {
            carry = *digit == '9';
            *digit = carry ? '0' : static_cast<char>(*digit + 1);
        }
    }
    if (carry) number.whole.insert(0, "1");
}

std::string Write(Digits number, const Form& form) {
    Round(number, form.mostDecimals);
    auto& [negative, whole, decimals] = number;
    whole.erase(0, whole.find_first_not_of('0'));
    decimals.erase(decimals.find_last_not_of('0') + 1);
    // -0.001 in "F2" has no digits left here, so it is written as 0.00 without a sign.
    if (whole.empty() && decimals.empty()) negative = false;

    if (whole.size() < form.leastWholeDigits) whole.insert(0, form.leastWholeDigits - whole.size(), '0');
    if (decimals.size() < form.leastDecimals) decimals.resize(form.leastDecimals, '0');
    for (size_t end = whole.size(); form.grouped && end > 3; end -= 3) whole.insert(end - 3, ",");
    return (negative ? "-" : "") + whole + (decimals.empty() ? "" : ".") + decimals;
}

std::string NameOfNonFinite(double value) { return std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity"; }

std::string FormatReal(double value, int digits, std::string_view form) {
    return std::isfinite(value) ? Write(SignificantDigits(value, digits), ReadForm(form)) : NameOfNonFinite(value);
}

template <class Number>
std::optional<Number> Parse(std::string_view text) {
    std::string trimmed = Strings::Trim(text);
    // std::from_chars takes no plus sign, so one is removed; "+-5" keeps its plus and fails.
    if (trimmed.starts_with('+') && !trimmed.starts_with("+-")) trimmed.erase(0, 1);
    const char* end = trimmed.data() + trimmed.size();
    Number value{};
    auto [stop, error] = std::from_chars(trimmed.data(), end, value);
    // std::from_chars also reads "inf" and "nan", which are refused here, as is text it stops
    // inside of, such as "1.5" for an integer.
    if (error != std::errc() || stop != end || !std::isfinite(value)) return std::nullopt;
    return value;
}

}  // namespace

std::string Numbers::Format(float value, std::string_view form) {
    return FormatReal(static_cast<double>(value), FLOAT_DIGITS, form);
}

std::string Numbers::Format(double value, std::string_view form) { return FormatReal(value, DOUBLE_DIGITS, form); }

std::string Numbers::FormatInteger(int64_t value, std::string_view form) {
    // Taking the sign off the text avoids negating the smallest int64_t, which has no positive
    // counterpart.
    return Write({value < 0, Strings::Trim(std::to_string(value), "-"), ""}, ReadForm(form));
}

std::string Numbers::ToText(float value) {
    auto wide = static_cast<double>(value);
    if (!std::isfinite(value)) return NameOfNonFinite(wide);
    return value == 0 ? "0" : fmt::format("{:.{}G}", wide, FLOAT_DIGITS);
}

std::string Numbers::BoolText(bool value) { return value ? "True" : "False"; }

std::optional<int> Numbers::ParseInt(std::string_view text) { return Parse<int>(text); }
std::optional<int64_t> Numbers::ParseInt64(std::string_view text) { return Parse<int64_t>(text); }
std::optional<float> Numbers::ParseFloat(std::string_view text) { return Parse<float>(text); }
std::optional<double> Numbers::ParseDouble(std::string_view text) { return Parse<double>(text); }

std::optional<bool> Numbers::ParseBool(std::string_view text) {
    std::string word = Strings::Lower(Strings::Trim(text));
    if (word != "true" && word != "false") return std::nullopt;
    return word == "true";
}
