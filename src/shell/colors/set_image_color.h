#pragma once

#include <string>
#include <vector>

#include "shell/colors/color_states.h"

/// The colour states, and perhaps a drawing for each, of the picture on its object.
class SetImageColor : public ColorStates {
public:
    std::vector<std::string> sprites;

    void SetSprite(int i);

private:
    void Paint(Color color) override;
};
