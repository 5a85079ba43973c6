#include <fmt/core.h>

#include <cmath>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/storage/json.h"
#include "engine/text/numbers.h"

namespace {

using Document = nlohmann::ordered_json;

constexpr int DEEPEST_NESTING = 100;

/// Looks at the brackets alone, so that no parser or destructor ever descends into a hostile text.
bool IsNestedTooDeeply(std::string_view text) {
    int depth = 0;
    bool quoted = false;
    for (size_t i = 0; i < text.size() && depth <= DEEPEST_NESTING; ++i) {
        char c = text[i];
        if (quoted && c == '\\') ++i;
        if (c == '"') quoted = !quoted;
        if (!quoted) depth += (c == '[' || c == '{') - (c == ']' || c == '}');
    }
    return depth > DEEPEST_NESTING;
}

Json Convert(const Document& node) {
    if (node.is_boolean()) return node.get<bool>();
    if (node.is_string()) return node.get<std::string>();
    if (node.is_number_unsigned() && !std::in_range<int64_t>(node.get<uint64_t>())) return node.get<double>();
    if (node.is_number_integer()) return node.get<int64_t>();
    if (node.is_number_float()) return node.get<double>();
    Json json = node.is_object() ? Json::Object() : node.is_array() ? Json::Array() : Json();
    for (auto part = node.begin(); part != node.end(); ++part) {
        node.is_object() ? json.Set(part.key(), Convert(*part)) : json.Add(Convert(*part));
    }
    return json;
}

std::string Quoted(const std::string& text) {
    return Document(text).dump(-1, ' ', false, Document::error_handler_t::replace);
}

}  // namespace

std::optional<Json> Json::Parse(std::string_view text) {
    if (IsNestedTooDeeply(text)) return std::nullopt;
    Document document = Document::parse(text, nullptr, false);
    if (document.is_discarded()) return std::nullopt;
    return std::make_optional(Convert(document));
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
        out += "null";
    } else {
        out += std::holds_alternative<float>(content) ? Numbers::ToText(AsFloat()) : fmt::format("{}", AsDouble());
    }
}
