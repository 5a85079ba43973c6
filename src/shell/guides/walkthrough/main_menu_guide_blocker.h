#pragma once

#include <vector>

#include "engine/core/component.h"

/// Draws the eye to one area of the menu by blinking.
class MainMenuGuideBlocker : public Component {
public:
    /// Has an opacity group.
    Ref<Object> BlockertoBlink;
    /// Are shown steadily meanwhile.
    std::vector<Ref<Object>> BlockertoStill;

    /// Once a second. Afterwards all of them are hidden.
    Routine BlinkBlocker(int times);

private:
    void SetPartsActive(bool active);
};
