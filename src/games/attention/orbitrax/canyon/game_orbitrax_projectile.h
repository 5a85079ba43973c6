#pragma once

#include "engine/core/component.h"

class Game_Orbitrax;
class Picture;

/// A turret's shot. It flies straight on until it leaves the map, and glows faintly through the rock that it crosses.
/// One that chases the ship is soon spent.
class Game_Orbitrax_Projectile : public Component {
public:
    Ref<Game_Orbitrax> Game;
    Ref<Picture> fireball;
    /// In the canyon.
    Vec2 Position;
    Vec2 Velocity;

    void AfterFrame() override;

private:
    float f_timer = 0;
    /// From the ship.
    float distance = 0;
    bool hasWhistled = false;
};
