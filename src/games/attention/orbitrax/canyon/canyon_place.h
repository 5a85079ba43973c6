#pragma once

#include <string>
#include <vector>

#include "engine/math/color.h"

/// How a stretch of levels looks: the colours of its rock and sky, and what stands on the rock.
struct CanyonPlace {
    /// The last level there.
    int lastLevel;
    Color sky;
    Color rock;
    std::string ledge;
    std::vector<std::string> landmarks;

    static const CanyonPlace& OfLevel(int level);
};
