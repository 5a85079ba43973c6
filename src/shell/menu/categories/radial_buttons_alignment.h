#pragma once

#include <vector>

#include "engine/core/component.h"

/// Works out places on an arc around the top of a circle, and puts its own buttons on them when it is shown.
class RadialButtonsAlignment : public Component {
public:
    /// The percentage of the arc that the buttons cover.
    float f_circleCoverage = 100;
    /// The arc in degrees.
    float f_circleComplete = 180;
    float f_radius = 278;
    std::vector<Ref<Object>> Arr_Buttons;
    /// Optional: its anchored position is the circle's centre.
    Ref<Object> OffsetCenter;
    /// Its buttons are those of the settings, and are left alone while one of them is opened.
    bool b_setting = false;

    /// From right to left. A single place is at the top.
    std::vector<Vec2> DoRadialAlignment(int count) const;
    /// The points of the whole arc, from left to right.
    std::vector<Vec2> DoRadialAlignmentLine(int count) const;

    void WhenShown() override;

private:
    /// Spread evenly over that angle, anticlockwise; clockwise over a negative one.
    std::vector<Vec2> Spread(int count, float degrees) const;
};
