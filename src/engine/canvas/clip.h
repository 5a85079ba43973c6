#pragma once

#include "engine/core/component.h"

/// While enabled, keeps all that lies below its object inside the object's rectangle, to the eye and to the finger.
class Clip : public Component {
public:
    /// Rounds the corners. Of nested clips, only the innermost rounded one shows its rounding.
    float radius = 0;
};
