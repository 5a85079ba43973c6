#pragma once

#include "engine/core/component.h"

class Game_NMRA_Character;
class Picture;

/// An arm that a standing person raises, waves and lowers again.
class WavingArm : public Component {
public:
    Ref<Picture> skin;
    /// Both hanging hands, of which one is gone while it waves.
    Ref<Picture> hands;

    void Wave();

    void WhenHidden() override;

private:
    Routine HideWhenLowered();
};

/// On the left with a `side` of -1, on the right with 1.
Ref<WavingArm> AddWavingArm(Ref<Game_NMRA_Character> person, float side);
