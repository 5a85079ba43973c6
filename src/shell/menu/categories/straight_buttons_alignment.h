#pragma once

#include <vector>

#include "engine/core/component.h"

/// Works out places in a horizontal row, and puts its own buttons on them when it is shown.
class StraightButtonsAlignment : public Component {
public:
    float f_spacingBtw = 100;
    std::vector<Ref<Object>> Arr_Buttons;
    /// The spacing follows from the canvas's width.
    bool b_EquallyAlignToScreenSize = false;

    /// From left to right, one of them at x 0: an even number stands half a spacing right of the middle.
    std::vector<Vec2> DoStraightAlignment(int count);
    /// The points of a line as long as the canvas's longer side, from left to right.
    std::vector<Vec2> DoStraightAlignmentLine(int count) const;

    void WhenShown() override;
};
