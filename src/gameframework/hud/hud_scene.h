#pragma once

#include "engine/core/object.h"

class Button;
class GameUIGroup;

/// The deck along the top of a game's screen.
struct HudParts {
    static constexpr float HEIGHT = 120;

    Ref<GameUIGroup> group;
    Ref<Button> pauseButton;
};

/// It is hidden until play begins.
HudParts AddHud(Ref<Object> parent);
