#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/replies.h"

/// Dates and types that came from the server are stored with their double quotes, and sent without.
inline std::string Unquoted(std::string text) {
    std::erase(text, '"');
    return text;
}

/// That user's records in a reply, without those that `read` finds malformed. No value unless the reply is a list.
template <class Record>
std::optional<std::vector<Record>> ListedRecords(const Request& reply, int userID,
                                                 std::optional<Record> (*read)(const Json&)) {
    const Json list = ReplyJson(reply);
    if (reply.Failed() || !list["data"].IsArray()) return std::nullopt;
    std::vector<Record> records;
    for (const Json& entry : list["data"].Items()) {
        const Json& owner = entry["user"]["id"];
        if (!owner.IsInteger() || owner.AsInt() != userID) continue;
        if (std::optional<Record> record = read(entry)) records.push_back(std::move(*record));
    }
    return records;
}

inline int IntegerOrZero(const Json& value) { return value.IsInteger() ? value.AsInt() : 0; }
