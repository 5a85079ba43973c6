#pragma once

#include <string>
#include <string_view>

/// The text of a key, of whatever category, in the present language. A key without a text gives itself.
std::string Localized(std::string_view key);
/// The same with `value` in place of "@".
std::string Localized(std::string_view key, std::string_view value);
/// The same with the two values in place of "@1" and "@2".
std::string Localized(std::string_view key, std::string_view first, std::string_view second);
