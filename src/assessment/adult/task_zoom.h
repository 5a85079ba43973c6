#pragma once

#include "engine/core/component.h"

/// Enlarges a task, and widens the sheet on its object to match, as far as the screen has room.
class TaskZoom : public Component {
public:
    Ref<Object> task;
    /// What the sheet's height allows.
    float largest = 1;
    /// Optional: a part at the task's left, which on wide screens rises into the instruction's line. The instruction
    /// then stands over the parts at the right.
    Ref<Object> tallPart, instruction;

    void WhenShown() override { Fit(); }
    void EveryFrame() override { Fit(); }

private:
    void Fit();
    void PlaceTallPart(float zoom);
};
