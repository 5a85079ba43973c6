#pragma once

#include "engine/core/component.h"

/// Enlarges a task, and widens the sheet on its object to match, as far as the screen has room.
class TaskZoom : public Component {
public:
    Ref<Object> task;
    /// What the sheet's height allows.
    float largest = 1;

    void WhenShown() override { Fit(); }
    void EveryFrame() override { Fit(); }

private:
    void Fit();
};
