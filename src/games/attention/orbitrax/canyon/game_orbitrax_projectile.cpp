/*
 * Moves a shot through the canyon each frame, places it in the container, and whistles once when
 * it has just passed close by the ship. It stands still once the shield is gone.
 */
#include "games/attention/orbitrax/canyon/game_orbitrax_projectile.h"

#include <glm/geometric.hpp>
#include <utility>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "games/attention/orbitrax/game_orbitrax.h"

namespace {

constexpr Rect SHOT_RANGE{{0, -CanyonLayout::SIDE}, {CanyonLayout::SIDE, CanyonLayout::SIDE}};
constexpr float CHASING_SECONDS = 2;
constexpr float NEAR_MISS = 220;
constexpr float GLOW_IN_ROCK = 0.35f;

}  // namespace

void Game_Orbitrax_Projectile::AfterFrame() {
    if (Game->Shield <= 0) return;
    Position += Velocity * Clock::FrameTime();
    f_timer += Clock::FrameTime();
    object->at = Game->InContainer(Position);
    fireball->color.a = Game->canyon.RockTouches(Position, 1) ? GLOW_IN_ROCK : 1;
    const float before = std::exchange(distance, glm::distance(Position, Game->ShipInCanyon()));
    // `before` is 0 in the first frame, when there is no earlier distance to compare.
    if (!hasWhistled && before > 0 && before < NEAR_MISS && distance > before) {
        hasWhistled = true;
        Game->PlayShotSound("./sounds/whistle.wav");
    }
    // A shot that flies upwards is the one that chases the ship.
    if (!SHOT_RANGE.Contains(Position) || (f_timer > CHASING_SECONDS && Velocity.y > 0)) object->Destroy();
}
