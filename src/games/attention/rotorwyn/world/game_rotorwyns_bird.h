#pragma once

#include "engine/core/component.h"

class Game_Rotorwyns;

/// A bird that crosses the screen in waves. It distracts, but does no harm.
class Game_Rotorwyns_Bird : public Component {
public:
    /// Set in the scene.
    Ref<Game_Rotorwyns> mainScript;

    /// Sets out from beyond one side after a pause. The last of a flock reports when it has left.
    Routine Fly(bool leftwards, bool b_last);
};
