/*
 * Turns JSON text into Json values and back. For reading, the parser of nlohmann::json calls the
 * handlers of Reader, and both plain values and finished containers pass through Take, which hands
 * them to the innermost open container or, when none is open, makes them the result. Writing walks
 * the tree recursively and appends to a single string.
 */
#include <fmt/core.h>

#include <cmath>
#include <map>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/storage/json.h"
#include "engine/text/numbers.h"

namespace {

using Document = nlohmann::json;

// Counts arrays and objects that are open at once: the 101st ends the parse. This also bounds the
// recursion of Write for a parsed value.
constexpr size_t DEEPEST_NESTING = 100;
// Counts the different keys of one object; a repeated key adds nothing.
constexpr size_t MOST_MEMBERS = 10'000;

// Bytes that are not valid UTF-8 become the replacement character; by default dump would throw on
// them.
std::string Quoted(const std::string& text) {
    return Document(text).dump(-1, ' ', false, Document::error_handler_t::replace);
}

}  // namespace

/// Builds the value while the parser goes through the text, and ends that at the first thing it refuses. So a hostile
/// text costs no more than an honest one of its length.
class Json::Reader : public nlohmann::json_sax<Document> {
public:
    Json whole;

    bool null() override { return Take({}); }
    bool boolean(bool truth) override { return Take(truth); }
    bool number_integer(int64_t number) override { return Take(number); }
    // Whole numbers are kept as int64_t. One above 9223372036854775807 becomes a double and may
    // lose its last digits.
    bool number_unsigned(uint64_t number) override {
        return Take(std::in_range<int64_t>(number) ? Json(number) : Json(static_cast<double>(number)));
    }
    bool number_float(double number, const std::string&) override { return Take(number); }
    bool string(std::string& text) override { return Take(std::move(text)); }
    bool binary(Document::binary_t&) override { return false; }
    bool start_array(size_t) override { return Open(Array()); }
    bool end_array() override { return Close(); }
    bool start_object(size_t) override { return Open(Object()); }
    bool end_object() override { return Close(); }
    bool parse_error(size_t, const std::string&, const Document::exception&) override { return false; }

    /// Of members with the same key the last counts, in the place of the first.
    bool key(std::string& name) override {
        Container& object = open.back();
        auto& members = std::get<std::vector<Member>>(object.value.content);
        // For {"a":1,"b":2,"a":3} the second "a" finds place 0, so 3 replaces 1 and the order
        // stays a, b. The map copies the name, which leaves it free to be moved below.
        const auto [place, isNew] = object.places.try_emplace(name, members.size());
        if (isNew) members.push_back({std::move(name), {}});
        object.next = place->second;
        return members.size() <= MOST_MEMBERS;
    }

private:
    /// An array or object whose end has not come yet.
    struct Container {
        Json value;
        /// Where the member of each key stands.
        std::map<std::string, size_t> places;
        // An index, since a pointer to the member would dangle when the vector grows.
        size_t next = 0;
    };

    bool Take(Json value) {
        if (open.empty()) {
            whole = std::move(value);
        } else if (Container& container = open.back(); container.value.IsArray()) {
            container.value.Add(std::move(value));
        } else {
            // The parser reports the key before its value, so the member already stands there.
            std::get<std::vector<Member>>(container.value.content)[container.next].value = std::move(value);
        }
        return true;
    }

    bool Open(Json container) {
        open.push_back({std::move(container)});
        return open.size() <= DEEPEST_NESTING;
    }

    // The container leaves the stack before Take runs, so that it lands in its parent and not in
    // itself.
    bool Close() {
        Json finished = std::move(open.back().value);
        open.pop_back();
        return Take(std::move(finished));
    }

    std::vector<Container> open;
};

// Anything but blanks after the value also makes the parse fail.
std::optional<Json> Json::Parse(std::string_view text) {
    Reader reader;
    if (!Document::sax_parse(text, &reader)) return std::nullopt;
    return std::move(reader.whole);
}

std::string Json::ToText() const {
    std::string text;
    Write(text);
    return text;
}

void Json::Write(std::string& out) const {
    if (IsObject()) {
        out += '{';
        for (const Member& member : Members()) {
            if (&member != &Members().front()) out += ',';
            out += Quoted(member.key) + ':';
            member.value.Write(out);
        }
        out += '}';
    } else if (IsArray()) {
        out += '[';
        for (const Json& item : Items()) {
            if (&item != &Items().front()) out += ',';
            item.Write(out);
        }
        out += ']';
    } else if (IsString()) {
        out += Quoted(std::get<std::string>(content));
    } else if (IsBool()) {
        out += std::get<bool>(content) ? "true" : "false";
    } else if (IsInteger()) {
        out += std::to_string(std::get<int64_t>(content));
    } else if (IsNull() || !std::isfinite(AsDouble())) {
        // JSON has no infinity and no NaN.
        out += "null";
    } else {
        // A float widened to double would show digits of the widening: 0.1f becomes
        // 0.10000000149011612.
        out += std::holds_alternative<float>(content) ? Numbers::ToText(AsFloat()) : fmt::format("{}", AsDouble());
    }
}
