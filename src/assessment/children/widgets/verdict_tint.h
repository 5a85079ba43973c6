#pragma once

#include "engine/math/color.h"

namespace ChildrenAssessment {

/// What an example tints a choice or a key with.
constexpr Color VerdictTint(bool right) { return Color::Hex(right ? 0x9BE3B0 : 0xF9CFC7); }

}  // namespace ChildrenAssessment
