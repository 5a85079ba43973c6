#pragma once

#include <fmt/format.h>

#include <stdexcept>
#include <string>

#include "engine/storage/files.h"

/// Why the app can't start when a file or folder of its own can't be used. Says in one line what its owner can do.
class NoAccess : public std::runtime_error {
public:
    explicit NoAccess(const std::string& path)
        : std::runtime_error(fmt::format("Cannot read and write {}. Make sure that it belongs to you, and that its "
                                         "disk is neither full nor read-only.",
                                         path)) {}

    /// Throws it unless `Files::MakeAccessible` succeeds.
    static void ThrowUnlessAccessible(const std::string& path) {
        if (!Files::MakeAccessible(path)) throw NoAccess(path);
    }
};
