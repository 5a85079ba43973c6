/*
 * Works from left to right: decides whether the leader fits, sizes and measures the buttons, then
 * places each by its centre.
 */
#include "shell/menu/static_button_alignment.h"

#include "engine/canvas/canvas.h"

void StaticButtonAlignment::UpdateLayout() {
    float count = static_cast<float>(Arr_Buttons.size());
    float left = 0;
    if (leader) {
        leader->SetActive(Canvas::Size().x - leader->size.x >= count * leastCell);
        if (leader->IsActive()) left = leader->size.x;
    }
    const float room = Canvas::Size().x - left;
    float spare = room;
    for (const auto& button : Arr_Buttons) {
        if (AutoButtonSize) button->size = {room / count, 0};
        spare -= button->MeasuredSize().x;
    }
    // With a room of 1000 and three fixed buttons of 200, the spare 400 gives gaps of 133.3, one
    // of them after the last button.
    float spacing = f_equalSpacing != 0 ? f_equalSpacing : spare / count;
    for (const auto& button : Arr_Buttons) {
        float width = button->MeasuredSize().x;
        button->at = {left + width / 2, 0};
        left += width + spacing;
    }
}
