/*
 * Flies one pooled bird across its parent and gives it back at the end. Fly picks the side and
 * height, waits, and then moves the bird frame by frame, reporting its first overlap with the
 * helicopter to the game script.
 */
#include "games/attention/rotorwyn/world/game_rotorwyns_bird.h"

#include <cmath>

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "gameframework/pool/pool_manager.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"

namespace {

constexpr float MIN_SPAWNDIST = 40;
constexpr float MAX_SPAWNDIST = 180;
constexpr float MIN_HEIGHT = -280;
constexpr float MAX_HEIGHT = -200;
constexpr float BIRD_SPEED = 100;
constexpr float omegaY = 5;

}  // namespace

Routine Game_Rotorwyns_Bird::Fly(bool leftwards, bool b_last) {
    const float side = leftwards ? 1 : -1;
    object->scale.x = side;
    object->anchors = leftwards ? Anchors::Right : Anchors::Left;
    object->at = {side * Chance::Between(MIN_SPAWNDIST, MAX_SPAWNDIST), Chance::Between(MIN_HEIGHT, MAX_HEIGHT)};
    co_await Seconds(Chance::Between(1.0f, 4.0f));

    bool b_collide = false;
    const float farSide = object->Parent()->MeasuredSize().x + object->size.x;
    // The position is measured from the edge where the bird starts, so the left side is the way
    // flown past that edge. It is checked between waves of two seconds, so the bird can go some
    // 200 further.
    while (-side * object->at.x < farSide) {
        // A wave ends at sin(5), about -0.96, so with an amplitude of 50 the next one starts 48
        // lower.
        const float initialY = object->at.y;
        const float amplitudeY = Chance::Between(15.0f, 50.0f);
        for (float c_timer = 0; c_timer <= 1; c_timer += Clock::FrameTime() / 2) {
            object->at = {object->at.x - side * BIRD_SPEED * Clock::FrameTime(),
                          initialY + amplitudeY * std::sin(c_timer * omegaY)};
            if (!b_collide && object->WorldBounds().Overlaps(mainScript->helicopter->object->WorldBounds())) {
                b_collide = true;
                mainScript->AddCollideWithBirdEvent();
            }
            co_await NextFrame();
        }
    }
    if (b_last) mainScript->AddBirdDisappearEvent();
    PoolManager::Destroy(object);
}
