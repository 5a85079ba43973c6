#include "shell/menu/static_button_alignment.h"

#include "engine/canvas/canvas.h"

void StaticButtonAlignment::UpdateLayout() {
    float count = static_cast<float>(Arr_Buttons.size());
    float spare = Canvas::Size().x;
    for (const auto& button : Arr_Buttons) {
        if (AutoButtonSize) button->size = {Canvas::Size().x / count, 0};
        spare -= button->MeasuredSize().x;
    }
    float spacing = f_equalSpacing != 0 ? f_equalSpacing : spare / count;
    float left = 0;
    for (const auto& button : Arr_Buttons) {
        float width = button->MeasuredSize().x;
        button->at = {left + width / 2, 0};
        left += width + spacing;
    }
}
