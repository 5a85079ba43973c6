#pragma once

#include <string>

#include "engine/math/maths.h"

/// "12 / 100": both in whole seconds, the fractions cut off.
inline std::string RecorderClockText(float seconds, float limit) {
    return std::to_string(Truncate(seconds)) + " / " + std::to_string(Truncate(limit));
}
