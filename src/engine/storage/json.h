#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// A JSON value whose members keep their order. Reading never fails: what is missing reads as null, and null or a
/// value of the wrong kind as the fallback.
///
///     Json body = Json::Object({{"game", 28}, {"score", 33.33f}, {"tags", Json::Array({"a", "b"})}});
///     body.Set("user", name);
///     Json reply = Json::Parse(text).value_or(Json());
///     for (const Json& game : reply["data"]["games"].Items()) ids.push_back(game["id"].AsInt());
class Json {
public:
    struct Member;

    /// Null.
    Json();
    Json(std::nullptr_t);
    Json(bool truth);
    template <std::integral Integer>
    Json(Integer number) : Json(static_cast<int64_t>(number)) {}
    Json(int64_t number);
    /// Written with at most 7 digits. What is not finite is written as null.
    Json(float number);
    Json(double number);
    Json(std::string text);
    Json(std::string_view text);
    Json(const char* text);
    Json(const void*) = delete;
    /// Null for no value.
    template <class T>
    Json(const std::optional<T>& maybe) : Json(maybe ? Json(*maybe) : Json()) {}
    template <class T>
    Json(const std::vector<T>& items) : Json(Array()) {
        for (const T& item : items) Add(item);
    }

    Json(const Json&);
    Json(Json&&) noexcept;
    Json& operator=(Json other) noexcept;
    ~Json();

    static Json Object();
    static Json Object(std::initializer_list<Member> members);
    static Json Array();
    static Json Array(std::initializer_list<Json> items);
    /// No value for a text that is not JSON, or that is nested deeper or has more members in one object than any honest
    /// sender would write.
    static std::optional<Json> Parse(std::string_view text);

    bool IsNull() const;
    bool IsBool() const;
    bool IsNumber() const;
    /// A number written without a fraction or an exponent.
    bool IsInteger() const;
    bool IsString() const;
    bool IsArray() const;
    bool IsObject() const;

    /// Numbers are also read from texts ("12") and from true and false; fractions are cut towards zero.
    int AsInt(int fallback = 0) const;
    int64_t AsInt64(int64_t fallback = 0) const;
    float AsFloat(float fallback = 0) const;
    double AsDouble(double fallback = 0) const;
    /// Also reads numbers and the texts "true" and "false".
    bool AsBool(bool fallback = false) const;
    /// A text without its quotes; a number, true or false as written.
    std::string AsString(std::string_view fallback = "") const;

    /// Whether this is an object with that member, be it null.
    bool Has(std::string_view key) const;
    const Json& operator[](std::string_view key) const;
    const Json& operator[](size_t index) const;
    /// The number of items or members.
    size_t Size() const;
    /// Empty unless this is an array.
    const std::vector<Json>& Items() const;
    /// Empty unless this is an object.
    const std::vector<Member>& Members() const;

    /// Replaces the member in its place or appends it. Whatever is no object becomes an empty one first.
    Json& Set(std::string_view key, Json member);
    void Remove(std::string_view key);
    /// Appends an item. Whatever is no array becomes an empty one first.
    Json& Add(Json item);

    /// The compact JSON text: a text keeps its quotes, null is four letters, no script is escaped.
    std::string ToText() const;

    /// Whether both have the same JSON text.
    bool operator==(const Json& other) const;

private:
    class Reader;

    void Write(std::string& out) const;

    std::variant<std::monostate, bool, int64_t, float, double, std::string, std::vector<Json>, std::vector<Member>>
        content;
};

struct Json::Member {
    std::string key;
    Json value;
};
