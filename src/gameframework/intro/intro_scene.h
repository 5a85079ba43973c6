#pragma once

#include "engine/core/object.h"
#include "engine/math/color.h"

class IntroGame;
class LoadLevel;

struct IntroParts {
    Ref<IntroGame> intro;
    /// Leads to the menu.
    Ref<LoadLevel> quit;
};

/// The hidden intro, over a wash of `ground`. The caller sets its `topUI` and `help`.
IntroParts AddIntro(Ref<Object> parent, Color ground);
