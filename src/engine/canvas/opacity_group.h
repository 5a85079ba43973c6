#pragma once

#include "engine/core/component.h"

/// Three settings that hold for an object and all below it while this is enabled. Nested groups combine.
class OpacityGroup : public Component {
public:
    /// Multiplies the alpha of each graphic. At 0 they still take touches.
    float alpha = 1;
    /// Whether the controls respond.
    bool interactable = true;
    /// Whether touches hit the graphics at all, or pass through to what lies behind.
    bool blocksInput = true;
};
