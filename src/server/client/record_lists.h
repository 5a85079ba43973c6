#pragma once

#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/text/numbers.h"
#include "server/replies.h"

/// Dates and types that came from the server are stored with their double quotes, and sent without.
inline std::string Unquoted(std::string text) {
    std::erase(text, '"');
    return text;
}

/// A user's records on the server.
template <class Record>
struct RecordList {
    /// Those that are well formed.
    std::vector<Record> records;
    /// Of all. One that can't be read is there all the same.
    std::set<int> ids;
};

/// That user's records in a reply, as `read` finds them. No value unless the reply is a list.
template <class Record>
std::optional<RecordList<Record>> ListedRecords(const Request& reply, int userID,
                                                std::optional<Record> (*read)(const Json&)) {
    const Json list = ReplyJson(reply);
    if (reply.Failed() || !list["data"].IsArray()) return std::nullopt;
    RecordList<Record> listed;
    for (const Json& entry : list["data"].Items()) {
        const Json& owner = entry["user"]["id"];
        if (!owner.IsInteger() || owner.AsInt() != userID) continue;
        listed.ids.insert(Numbers::ParseInt(Unquoted(entry["id"].ToText())).value_or(0));
        if (std::optional<Record> record = read(entry)) listed.records.push_back(std::move(*record));
    }
    return listed;
}

inline int IntegerOrZero(const Json& value) { return value.IsInteger() ? value.AsInt() : 0; }
