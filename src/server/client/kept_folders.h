#pragma once

#include <string>

/// The folders of users who were signed out against their will, and whose plays may not have been sent.
class KeptFolders {
public:
    /// Does nothing for the empty address or a user without a folder.
    static void Mark(const std::string& email);
    static void Unmark(const std::string& email);
    static bool Any();
};
