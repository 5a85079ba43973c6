#pragma once

#include "engine/canvas/graphic.h"
#include "engine/core/object.h"

/// Beads in the colours of the skills, which fly up from the middle and fall. They start when they are shown.
class BeadBurst : public Graphic {
public:
    void WhenShown() override { seconds = 0; }
    void EveryFrame() override;
    void Paint(Painter& painter, const Rect& bounds) const override;

private:
    float seconds = 0;
};

/// From the middle of what it lies in. It is hidden at first.
Ref<Object> AddBeadBurst(Ref<Object> parent);
