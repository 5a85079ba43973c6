/*
 * Spreads a number of places along a horizontal row, with the spacing either fixed or worked out
 * from the canvas's width. `WhenShown` asks for as many places as it has buttons and moves each
 * button to its own.
 */
#include "shell/menu/categories/straight_buttons_alignment.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/math/maths.h"

void StraightButtonsAlignment::WhenShown() {
    std::vector<Vec2> places = DoStraightAlignment(static_cast<int>(Arr_Buttons.size()));
    for (size_t i = 0; i < places.size(); ++i) Arr_Buttons[i]->at = places[i];
}

std::vector<Vec2> StraightButtonsAlignment::DoStraightAlignment(int count) {
    if (b_EquallyAlignToScreenSize) f_spacingBtw = Canvas::Size().x / static_cast<float>(count + 1);
    // Five buttons have middle 2 and stand at −2 to 2 spacings; four have middle 1 and stand at −1
    // to 2.
    int middle = (count - 1) / 2;
    std::vector<Vec2> places;
    for (int i = 0; i < count; ++i) places.emplace_back(f_spacingBtw * static_cast<float>(i - middle), 0);
    return places;
}

std::vector<Vec2> StraightButtonsAlignment::DoStraightAlignmentLine(int count) const {
    float length = std::max(Canvas::Size().x, Canvas::Size().y);
    std::vector<Vec2> points;
    for (int i = 0; i < count; ++i) {
        points.emplace_back(length * (Ratio(static_cast<float>(i), static_cast<float>(count - 1)) - 0.5f),
                            object->WorldPosition().y);
    }
    return points;
}
