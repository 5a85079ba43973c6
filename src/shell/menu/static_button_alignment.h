#pragma once

#include <vector>

#include "engine/core/component.h"

/// Spreads a row of buttons, each anchored to its parent's left edge, over the canvas's width.
class StaticButtonAlignment : public Component {
public:
    std::vector<Ref<Object>> Arr_Buttons;
    /// The buttons become equal cells that fill the width.
    bool AutoButtonSize = true;
    /// The gap between buttons; at 0 they share the spare room.
    float f_equalSpacing = 0;
    /// Optional: takes the left end of the row, and is hidden where that would leave a button less than `leastCell`.
    Ref<Object> leader;
    float leastCell = 0;

    void UpdateLayout();

    void WhenStarted() override { UpdateLayout(); }
};
