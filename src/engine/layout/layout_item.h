#pragma once

#include "engine/core/component.h"

/// Tells the parent's layout how to treat this object.
class LayoutItem : public Component {
public:
    /// It keeps its own place and size, and takes no room.
    bool leftOut = false;
    /// Above 0, it gets a share of the room that the other children of a row or a column leave, by this weight.
    float grow = 0;
};
