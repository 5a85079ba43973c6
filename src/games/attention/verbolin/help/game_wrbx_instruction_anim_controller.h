#pragma once

#include "engine/core/component.h"

class Animator;
class Tutorial_Scroller;

/// Sets the picture of a help page in motion once that page has come to rest.
class Game_WRBX_InstructionAnimController : public Component {
public:
    Ref<Animator> animator;
    Ref<Tutorial_Scroller> tutorialScroller;

    /// For each change of page.
    Routine CheckPageIndex();
};
