/*
 * Holds a JSON value in one variant and converts it on reading. Lookups that find nothing return a
 * shared empty value, so reads can be chained without checks in between. Number readers and
 * AsString lean on each other: texts are parsed as numbers, and numbers are written out by ToText.
 * Objects are vectors of members, which keeps their order and makes a lookup a linear search.
 */
#include "engine/storage/json.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/text/numbers.h"

namespace {

// One constant for each type, so that a lookup which finds nothing can still return a reference
// that stays valid.
template <class T>
const T& Empty() {
    static const T empty;
    return empty;
}

std::optional<double> NumberIn(const Json& json) {
    // NaN stands for "no number here", as with null, an array or a text that can't be parsed. The
    // check below then also drops infinities.
    double number = json.AsDouble(std::numeric_limits<double>::quiet_NaN());
    return std::isfinite(number) ? std::optional(number) : std::nullopt;
}

}  // namespace

Json::Json() = default;
Json::Json(std::nullptr_t) {}
Json::Json(bool truth) : content(truth) {}
Json::Json(int64_t number) : content(number) {}
Json::Json(float number) : content(number) {}
Json::Json(double number) : content(number) {}
Json::Json(std::string text) : content(std::move(text)) {}
Json::Json(std::string_view text) : Json(std::string(text)) {}
Json::Json(const char* text) : Json(std::string(text)) {}
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json::~Json() = default;

// By value, so that a value can be given one of its own members.
Json& Json::operator=(Json other) noexcept {
    content = std::move(other.content);
    return *this;
}

Json Json::Object() { return Object({}); }

Json Json::Object(std::initializer_list<Member> members) {
    Json object;
    // Keys are not compared here. If two members share one, operator[] finds the first, while Size
    // counts both.
    object.content.emplace<std::vector<Member>>(members);
    return object;
}

Json Json::Array() { return Array({}); }

Json Json::Array(std::initializer_list<Json> items) {
    Json array;
    array.content.emplace<std::vector<Json>>(items.begin(), items.end());
    return array;
}

bool Json::IsNull() const { return std::holds_alternative<std::monostate>(content); }
bool Json::IsBool() const { return std::holds_alternative<bool>(content); }
bool Json::IsInteger() const { return std::holds_alternative<int64_t>(content); }
bool Json::IsString() const { return std::holds_alternative<std::string>(content); }
bool Json::IsArray() const { return std::holds_alternative<std::vector<Json>>(content); }
bool Json::IsObject() const { return std::holds_alternative<std::vector<Member>>(content); }

bool Json::IsNumber() const {
    return IsInteger() || std::holds_alternative<float>(content) || std::holds_alternative<double>(content);
}

int Json::AsInt(int fallback) const {
    int64_t number = AsInt64(fallback);
    // 3000000000 does not fit an int, so it gives the fallback and is not wrapped round.
    return std::in_range<int>(number) ? static_cast<int>(number) : fallback;
}

int64_t Json::AsInt64(int64_t fallback) const {
    if (IsInteger()) return std::get<int64_t>(content);
    // Tried before the way through double, which is exact for whole numbers only up to 2^53: the
    // text "9007199254740993" would lose its last digit there.
    if (auto exact = Numbers::ParseInt64(AsString())) return *exact;
    std::optional<double> number = NumberIn(*this);
    // Converting a double outside the range of int64_t is undefined, so 1e19 gives the fallback.
    // -2.9 becomes -2.
    return number && std::abs(*number) < 0x1p63 ? static_cast<int64_t>(*number) : fallback;
}

float Json::AsFloat(float fallback) const {
    std::optional<double> number = NumberIn(*this);
    // 1e39 is a finite double but too large for a float, so it gives the fallback and not
    // infinity.
    bool fits = number && std::abs(*number) <= static_cast<double>(std::numeric_limits<float>::max());
    return fits ? static_cast<float>(*number) : fallback;
}

double Json::AsDouble(double fallback) const {
    if (IsString()) return Numbers::ParseDouble(AsString()).value_or(fallback);
    return std::visit(
        [&]<class T>(const T& value) {
            // Covers bool, int64_t, float and double, so true reads as 1. Null, arrays and objects
            // reach the fallback.
            if constexpr (std::is_arithmetic_v<T>) return static_cast<double>(value);
            return fallback;
        },
        content);
}

bool Json::AsBool(bool fallback) const {
    // Numbers come first, so the text "0" is false and "2" is true. Only what is no number is then
    // tried as a word.
    if (std::optional<double> number = NumberIn(*this)) return *number != 0;
    return Numbers::ParseBool(AsString()).value_or(fallback);
}

std::string Json::AsString(std::string_view fallback) const {
    if (IsString()) return std::get<std::string>(content);
    return IsNumber() || IsBool() ? ToText() : std::string(fallback);
}

bool Json::Has(std::string_view key) const { return std::ranges::count(Members(), key, &Member::key) > 0; }

// The reference points into this value, or to the shared null, so it must not be kept while the
// members are being changed.
const Json& Json::operator[](std::string_view key) const {
    auto member = std::ranges::find(Members(), key, &Member::key);
    return member == Members().end() ? Empty<Json>() : member->value;
}

const Json& Json::operator[](size_t index) const { return index < Items().size() ? Items()[index] : Empty<Json>(); }

// At least one of the two lists is empty, so the sum is the count of the other. A text or a number
// has size 0.
size_t Json::Size() const { return Items().size() + Members().size(); }

const std::vector<Json>& Json::Items() const {
    return IsArray() ? std::get<std::vector<Json>>(content) : Empty<std::vector<Json>>();
}

const std::vector<Json::Member>& Json::Members() const {
    return IsObject() ? std::get<std::vector<Member>>(content) : Empty<std::vector<Member>>();
}

Json& Json::Set(std::string_view key, Json member) {
    if (!IsObject()) *this = Object();
    // By now the content is surely an object, so this can't throw.
    auto& members = std::get<std::vector<Member>>(content);
    if (auto present = std::ranges::find(members, key, &Member::key); present != members.end()) {
        present->value = std::move(member);
    } else {
        members.push_back({std::string(key), std::move(member)});
    }
    return *this;
}

void Json::Remove(std::string_view key) {
    // Unlike Set, this leaves a value of another kind as it is.
    if (!IsObject()) return;
    auto& members = std::get<std::vector<Member>>(content);
    if (auto member = std::ranges::find(members, key, &Member::key); member != members.end()) members.erase(member);
}

Json& Json::Add(Json item) {
    if (!IsArray()) *this = Array();
    std::get<std::vector<Json>>(content).push_back(std::move(item));
    return *this;
}

// The order of members counts: {"a":1,"b":2} differs from {"b":2,"a":1}. The number 1 differs from
// the text "1", which keeps its quotes.
bool Json::operator==(const Json& other) const { return ToText() == other.ToText(); }
