#pragma once

#include "engine/core/component.h"

class Game_Wheelix;

/// Pecks beside the track, and flies up when the bicycle comes near.
class RoadsideBird : public Component {
public:
    Ref<Game_Wheelix> mainScript;

    void EveryFrame() override;

private:
    Routine FlyOff();

    /// How near it lets the bicycle come.
    float courage = 0;
    bool isFlying = false;
};

/// A template for copies that stand on the ground.
Ref<Object> AddBirdTemplate(Ref<Object> ground, Ref<Game_Wheelix> game);
