/*
 * Aims at the ship each frame and asks the game for a shot when the wait is over and the ship is
 * near enough.
 */
#include "games/attention/orbitrax/canyon/game_orbitrax_turret.h"

#include <cmath>
#include <glm/geometric.hpp>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/attention/orbitrax/game_orbitrax.h"

void Game_Orbitrax_Turret::EveryFrame() {
    if (Game->Shield <= 0) return;
    const Vec2 toShip = Game->ShipInCanyon() - Position;
    const float angle = std::atan2(toShip.y, toShip.x);
    object->rotation = Degrees(angle);
    if (Clock::Now() - LastFire <= FIRE_RATE || glm::length(toShip) >= FIRE_RANGE) return;
    LastFire = Clock::Now();
    const Vec2 aim(std::cos(angle), std::sin(angle));
    // The shot starts at the muzzle, 64 units along the aim.
    Game->SpawnProjectile(Position + aim * MUZZLE_LENGTH, aim * PROJECTILE_VELOCITY);
}
