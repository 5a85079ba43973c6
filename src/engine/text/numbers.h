#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Numbers as text and back, alike on every machine: a point before the decimals, a comma between thousands.
class Numbers {
public:
    /// Writes `value` in a form, rounding halves away from zero. What is no number gives "NaN" or "Infinity".
    ///
    ///     form       0      2.5    1234.565
    ///     "F2"       0.00   2.50   1234.57     also "0.00"
    ///     "N2"       0.00   2.50   1,234.57
    ///     "#,##0"    0      3      1,235
    ///     "0."       0      3      1235        also "0"
    ///     "#."              3      1235
    ///     "00"       00     03     1235        also "0#", "#00"; "000#" pads to four digits
    ///     "0.##"     0      2.5    1234.57
    static std::string Format(float value, std::string_view form);
    static std::string Format(double value, std::string_view form);
    template <std::integral Integer>
    static std::string Format(Integer value, std::string_view form) {
        return FormatInteger(static_cast<int64_t>(value), form);
    }

    /// At most 7 significant digits and no trailing zeros: "33.33", "5", "1.5E+10".
    static std::string ToText(float value);
    /// "True" or "False".
    static std::string BoolText(bool value);

    /// The number that the whole of `text` is, blanks around it aside; none if it is no number or out of range.
    static std::optional<int> ParseInt(std::string_view text);
    static std::optional<int64_t> ParseInt64(std::string_view text);
    static std::optional<float> ParseFloat(std::string_view text);
    static std::optional<double> ParseDouble(std::string_view text);
    /// "true" or "false" in any case.
    static std::optional<bool> ParseBool(std::string_view text);

private:
    static std::string FormatInteger(int64_t value, std::string_view form);
};
