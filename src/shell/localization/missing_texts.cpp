/*
 * Records each key that found no text, telling keys from ready texts by their characters.
 */
#include "shell/localization/missing_texts.h"

#include <algorithm>
#include <cctype>

#include "engine/core/log.h"

namespace {

bool IsKey(std::string_view text) {
    // `std::isalnum` is undefined for negative values, which UTF-8 bytes can be as plain `char`.
    const auto isWordCharacter = [](unsigned char c) { return std::isalnum(c) || c == '_'; };
    return !text.empty() && std::ranges::all_of(text, isWordCharacter) && std::isalpha(text.front());
}

}  // namespace

void MissingTexts::Note(std::string_view key) {
    if (!IsKey(key) || std::ranges::find(keys, key) != keys.end()) return;
    keys.emplace_back(key);
    Log::Warning("There is no text for the key \"{}\"", key);
}
