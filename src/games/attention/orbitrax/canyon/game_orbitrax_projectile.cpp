#include "games/attention/orbitrax/canyon/game_orbitrax_projectile.h"

#include "engine/core/clock.h"
#include "games/attention/orbitrax/game_orbitrax.h"

namespace {

constexpr Rect SHOT_RANGE{{0, -CanyonLayout::SIDE}, {CanyonLayout::SIDE, CanyonLayout::SIDE}};
constexpr float CHASING_SECONDS = 2;

}  // namespace

void Game_Orbitrax_Projectile::AfterFrame() {
    if (Game->Shield <= 0) return;
    Position += Velocity * Clock::FrameTime();
    f_timer += Clock::FrameTime();
    object->at = Game->InContainer(Position);
    if (!SHOT_RANGE.Contains(Position) || (f_timer > CHASING_SECONDS && Velocity.y > 0)) object->Destroy();
}
