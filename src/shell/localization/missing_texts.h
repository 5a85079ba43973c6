#pragma once

#include <string>
#include <string_view>
#include <vector>

/// The keys that were asked for and have no text, and so stood on the screen themselves.
class MissingTexts {
public:
    /// Logs a key once. A ready text, which some callers hand over in place of a key, is passed over.
    static void Note(std::string_view key);
    /// In the order in which they were first missed.
    static const std::vector<std::string>& Keys() { return keys; }

private:
    static inline std::vector<std::string> keys;
};
