/*
 * Moves a launched thing down the field, counts it once as it passes the ship, and returns it to
 * the pool below the window. Launch has to set `velocity` and clear `missed` before each trip.
 */
#include "games/attention/gemdrift/space/game_gemdrift_asteroid.h"

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "gameframework/pool/pool_manager.h"
#include "games/attention/gemdrift/game_gemdrift.h"

namespace {

// Heights in the field, where the ship is at 0.
constexpr float GEM_PASSED = -1;
constexpr float ASTEROID_PASSED = -1.5f;
// The window ends at -4.6, and the largest things reach about half a unit from their middle.
constexpr float LOWER_LIMIT = -5.2f;

}  // namespace

void Game_Gemdrift_Asteroid::WhenStarted() {
    rotate = Chance::Between(0.2f, 1.0f);
    if (Chance::Hits(0.5f)) rotate = -rotate;
}

void Game_Gemdrift_Asteroid::EveryFrame() {
    // Scales motion to the frame's length: a frame of two steps moves twice as far.
    const float steps = Clock::FrameTime() / Clock::STEP;
    object->at += velocity * steps;
    object->rotation += rotate * steps;
    if (!missed && !gameScript->gameOver && object->at.y < (isItem ? GEM_PASSED : ASTEROID_PASSED)) {
        missed = true;
        if (isItem) {
            gameScript->PickupMissed(object->WorldPosition());
        } else {
            ++gameScript->i_asteroidMissedCount;
        }
    }
    if (object->at.y < LOWER_LIMIT) PoolManager::Destroy(object);
}
