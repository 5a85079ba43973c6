#pragma once

#include "engine/core/component.h"

class Game_Orbitrax;

/// Turns after the ship, and fires at it while it is in range.
class Game_Orbitrax_Turret : public Component {
public:
    /// Seconds between shots.
    static constexpr float FIRE_RATE = 1.5f;
    static constexpr float FIRE_RANGE = 1024;
    static constexpr float PROJECTILE_VELOCITY = 200;
    static constexpr float MUZZLE_LENGTH = 64;

    Ref<Game_Orbitrax> Game;
    /// In the canyon.
    Vec2 Position;

    void EveryFrame() override;

private:
    float LastFire = 0;
};
