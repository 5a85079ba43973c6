#pragma once

#include <string>

/// Ends a drive in which the app has asked for a text that it does not have.
struct TextCheck {
    /// Lets the keys pass that match a regular expression.
    static void Excuse(const std::string& keys);
    static void FailOnMissing();
};
