#pragma once

#include <string>

/// A play that a merge has inserted and whose `index` must be worked out again.
struct recalculate {
    int gameId = 0;
    int level = 0;
    std::string completionDate;
};
