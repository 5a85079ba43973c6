/*
 * Spreads places evenly over an angle, centred on the top of a circle, for buttons and for the
 * points of a line.
 */
#include "shell/menu/categories/radial_buttons_alignment.h"

#include <cmath>

#include "engine/math/maths.h"
#include "shell/settings/control_setting_button_clicks.h"

void RadialButtonsAlignment::WhenShown() {
    if (b_setting && ControlSettingButtonClicks::CurrentMiddleButton) return;
    std::vector<Vec2> places = DoRadialAlignment(static_cast<int>(Arr_Buttons.size()));
    for (size_t i = 0; i < places.size(); ++i) Arr_Buttons[i]->at = places[i];
}

std::vector<Vec2> RadialButtonsAlignment::DoRadialAlignment(int count) const {
    return Spread(count, f_circleComplete * f_circleCoverage / 100);
}

std::vector<Vec2> RadialButtonsAlignment::DoRadialAlignmentLine(int count) const {
    return Spread(count, -f_circleComplete);
}

std::vector<Vec2> RadialButtonsAlignment::Spread(int count, float degrees) const {
    Vec2 centre = OffsetCenter ? OffsetCenter->at : Vec2();
    float gaps = static_cast<float>(count - 1);
    std::vector<Vec2> places;
    for (int i = 0; i < count; ++i) {
        // Angles count from the top, and half the spread is taken off to centre them: 5 places
        // over 180 degrees run from −90 to 90 in steps of 45, so with radius 278 the first is at
        // the right, (278, 0) from the centre, and the third at the top.
        float angle = Radians(Ratio(degrees, gaps) * (static_cast<float>(i) - gaps / 2));
        places.push_back(centre + f_radius * Vec2(-std::sin(angle), std::cos(angle)));
    }
    return places;
}
