#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;

/// Colours the menu's tabs as one: games, progress, settings, training.
class SetImageColorButton_Menu : public Component {
public:
    std::vector<Ref<Picture>> buttonList;
    int c_btn = 0;
    /// Normal and selected.
    std::vector<Color> buttonColor;

    /// Below 0, no tab looks selected.
    void SetButton(int i);
};
