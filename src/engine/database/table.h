#pragma once

#include <array>
#include <tuple>

#include "engine/database/sql_value.h"

/// Makes a struct a row class: its table has the struct's name and the listed fields as columns, in that order.
///
///     struct Visit {
///         std::string place;
///         int minutes = 0;
///         TABLE_ROW(Visit, place, minutes)
///     };
///
/// A column is an `int`, `bool`, enum, `float`, `std::string` or `std::optional<int>`. An array `best` of these stands
/// for the columns `best_1`, `best_2` and so on.
#define TABLE_ROW(Row, ...)                                             \
    auto Fields() { return std::tie(__VA_ARGS__); }                     \
    auto Fields() const { return std::tie(__VA_ARGS__); }               \
    static const Table& Layout() {                                      \
        static const Table layout = Table::Of<Row>(#Row, #__VA_ARGS__); \
        return layout;                                                  \
    }                                                                   \
    bool operator==(const Row&) const = default;

/// The name and the columns of a table, and the conversion between a row class and a row's values.
struct Table {
    enum class Type { Integer, NullableInteger, Float, Text };

    struct Column {
        std::string name;
        Type type;
    };

    std::string name;
    std::vector<Column> columns;

    template <class Row>
    static Table Of(std::string name, std::string_view fieldNames) {
        Table table{std::move(name)};
        const Row row;
        std::apply([&](auto&... field) { (table.Add(TakeName(fieldNames), field), ...); }, row.Fields());
        return table;
    }

    template <class Row>
    static SqlValues ValuesOf(const Row& row) {
        SqlValues values;
        EachColumn(row, [&](const auto& field) { values.emplace_back(field); });
        return values;
    }

    template <class Row>
    static Row RowOf(const SqlValues& values) {
        Row row;
        auto value = values.begin();
        EachColumn(row, [&]<class T>(T& field) { field = (value++)->As<T>(); });
        return row;
    }

private:
    /// Cuts the first name off a list like "a, b, c".
    static std::string TakeName(std::string_view& names);

    void Add(std::string column, const std::string&) { columns.push_back({std::move(column), Type::Text}); }
    void Add(std::string column, float) { columns.push_back({std::move(column), Type::Float}); }
    void Add(std::string column, std::optional<int>) { columns.push_back({std::move(column), Type::NullableInteger}); }
    template <class T>
    requires std::integral<T> || std::is_enum_v<T>
    void Add(std::string column, T) {
        columns.push_back({std::move(column), Type::Integer});
    }
    template <class T, size_t N>
    void Add(const std::string& stem, const std::array<T, N>& fields) {
        for (size_t i = 0; i < N; ++i) Add(stem + "_" + std::to_string(i + 1), fields[i]);
    }

    static void EachColumn(auto& row, auto visit) {
        auto visitField = [&](auto& field) {
            if constexpr (requires { std::tuple_size<std::remove_cvref_t<decltype(field)>>::value; }) {
                for (auto& element : field) visit(element);
            } else {
                visit(field);
            }
        };
        std::apply([&](auto&... field) { (visitField(field), ...); }, row.Fields());
    }
};
