#pragma once

#include "engine/core/component.h"

/// Leaves the same gap behind each field of the HUD's row. Where the row is short of room, the graphs give way.
class HudSpacing : public Component {
public:
    Ref<Object> graphs;

    void AfterFrame() override;
};
