#pragma once

#include <string>
#include <string_view>

#include "engine/storage/json.h"

/// A request body in the spelling that the server expects: `{ "name": "Ann", "emailMe": True}`.
class SpacedBody {
public:
    /// A member whose value is written as JSON.
    SpacedBody& Add(std::string_view name, const Json& value) { return AddVerbatim(name, " " + value.ToText()); }
    SpacedBody& AddUnlessEmpty(std::string_view name, const std::string& text) {
        return text.empty() ? *this : Add(name, text);
    }
    /// A member whose value is a bare `True` or `False`.
    SpacedBody& AddFlag(std::string_view name, bool value) { return AddVerbatim(name, value ? " True" : " False"); }
    /// `text` follows the colon as it is.
    SpacedBody& AddVerbatim(std::string_view name, std::string_view text) {
        members += (members.empty() ? " " : ", ") + Json(name).ToText() + ":";
        members += text;
        return *this;
    }

    std::string Text() const { return "{" + members + "}"; }

private:
    std::string members;
};
