#pragma once

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/component.h"

/// Shakes its object from side to side around its parent's pivot.
class MoveObject : public Component {
public:
    void EveryFrame() override { object->SetLocalPosition({10 * std::cos(10 * Clock::Now()), 0, 0}); }
};
