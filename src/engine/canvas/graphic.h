#pragma once

#include "engine/core/component.h"
#include "engine/math/color.h"

class Painter;

/// Something that is drawn in its object's rectangle, behind the object's children, while it is enabled.
class Graphic : public Component {
public:
    /// Multiplies whatever is drawn.
    Color color = Color::White;
    /// Whether a finger on the object's rectangle hits it, however transparent it is.
    bool takesTouches = false;

    /// Draws in the object's own units.
    virtual void Paint(Painter& painter, const Rect& bounds) const = 0;
};
