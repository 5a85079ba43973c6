/*
 * Reads typed values out of a request's headers, fields and body. What is absent gives an empty
 * text or a fallback, while what is there but can't be read throws a refusal with status 400,
 * which the router turns into the reply.
 */
#include "standins/server/server_request.h"

#include "engine/storage/json.h"
#include "engine/text/numbers.h"
#include "records/util.h"
#include "standins/server/server_reply.h"

namespace {

std::string Entry(const std::map<std::string, std::string>& map, const std::string& name) {
    auto entry = map.find(name);
    return entry == map.end() ? "" : entry->second;
}

/// Outside strings a capital T or F can only begin a boolean.
std::string WithJsonBooleans(std::string text) {
    bool inString = false;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '"') {
            inString = !inString;
        } else if (inString) {
            // Skips the escaped character, so that an escaped quote doesn't end the string and a
            // "True" after it stays as written.
            if (text[i] == '\\') ++i;
        } else if (text[i] == 'T' || text[i] == 'F') {
            // Only the first letter differs from JSON, so True becomes true in place and the
            // length stays.
            text[i] = text[i] == 'T' ? 't' : 'f';
        }
    }
    return text;
}

std::string TimeText(const std::string& field, DateTime fallback) {
    const std::optional<DateTime> time = field.empty() ? fallback : DateTime::Parse(field);
    if (!time) throw ServerRefusal{400, "A date can't be read."};
    return time->Format(UTC_TIME_FORMAT);
}

}  // namespace

// The name must be given in lower case, as the map is searched exactly.
std::string ServerRequest::Header(const std::string& name) const { return Entry(headers, name); }

std::string ServerRequest::Field(const std::string& name) const { return Entry(fields, name); }

std::string ServerRequest::Token() const {
    constexpr std::string_view SCHEME = "Bearer ";
    std::string authorization = Header("authorization");
    // "Bearer abc" gives "abc"; another scheme, or other capitals, counts as no token.
    return authorization.starts_with(SCHEME) ? authorization.substr(SCHEME.size()) : "";
}

int64_t ServerRequest::NumberField(const std::string& name, int64_t fallback) const {
    const std::optional<int64_t> number = Field(name).empty() ? fallback : Numbers::ParseInt64(Field(name));
    if (!number) throw ServerRefusal{400, "The field " + name + " is no number."};
    return *number;
}

std::string ServerRequest::StartOfPeriod() const { return TimeText(Field("startDate"), DateTime()); }

std::string ServerRequest::EndOfPeriod() const { return TimeText(Field("endDate"), DateTime(9999, 12, 31)); }

Json ServerRequest::JsonBody() const {
    Json json = Json::Parse(WithJsonBooleans(body)).value_or(Json());
    // Text such as "[1]" is valid JSON but is refused here as well.
    if (!json.IsObject()) throw ServerRefusal{400, "The body is no JSON object."};
    return json;
}
