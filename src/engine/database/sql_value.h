#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// What one column of one row holds, or what is bound to a `?`. Bools and enums are integers; an empty text is NULL.
class SqlValue {
public:
    using Stored = std::variant<std::monostate, int64_t, double, std::string>;

    SqlValue() = default;
    template <class T>
    requires std::integral<T> || std::is_enum_v<T>
    SqlValue(T number) : stored(static_cast<int64_t>(number)) {}
    SqlValue(std::floating_point auto number) : stored(static_cast<double>(number)) {}
    SqlValue(std::string text) : stored(text.empty() ? Stored() : Stored(std::move(text))) {}
    SqlValue(std::string_view text) : SqlValue(std::string(text)) {}
    SqlValue(const char* text) : SqlValue(std::string(text)) {}
    SqlValue(std::optional<int> number) : stored(number ? Stored(int64_t{*number}) : Stored()) {}

    bool IsNull() const { return std::holds_alternative<std::monostate>(stored); }

    /// NULL and a value of the wrong kind read as 0, as the empty text or as nothing.
    template <class T>
    T As() const {
        if constexpr (std::same_as<T, std::string>) {
            auto* text = std::get_if<std::string>(&stored);
            return text ? *text : "";
        } else if constexpr (std::same_as<T, std::optional<int>>) {
            return IsNull() ? T() : T(As<int>());
        } else if constexpr (std::floating_point<T>) {
            return static_cast<T>(AsReal());
        } else {
            return static_cast<T>(AsInteger());
        }
    }

    const Stored& Get() const { return stored; }
    bool operator==(const SqlValue&) const = default;

private:
    int64_t AsInteger() const;
    double AsReal() const;

    Stored stored;
};

using SqlValues = std::vector<SqlValue>;
