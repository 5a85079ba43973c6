#pragma once

#include "engine/core/component.h"

/// The root of a crossing point, which is laid out for an upright screen and turned for ours.
class Game_VRKN_Orientation : public Component {
public:
    void WhenStarted() override { object->rotation += 90; }
};
