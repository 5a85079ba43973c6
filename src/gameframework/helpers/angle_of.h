#pragma once

#include <cmath>

#include "engine/math/maths.h"

/// The rotation, in degrees, at which a picture that points right points that way.
inline float AngleOf(Vec2 way) { return Degrees(std::atan2(way.y, way.x)); }
