/*
 * Flies one balloon for a fixed time and then gives it back to the pool. `Fly` alternates between
 * `Float`, which runs until the time is up or the balloon is burst, and `Fall`, which drops the
 * symbol. `Burst` only sets a flag that `Float` checks in each frame. The end is fixed at the
 * start, so bursting never prolongs the flight.
 */
#include "games/memory/spinvora/machine/reel_balloon.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/pool/pool_manager.h"
#include "shell/audio/audio_manager.h"

namespace {

/// To its place, and up and away from there.
constexpr float RISE_SECONDS = 1.2f;
constexpr float FALL_SECONDS = 0.5f;
constexpr float FALL_HEIGHT = 300;

}  // namespace

// The flag stays set until the next `Float` clears it, so taps during the fall do nothing.
void ReelBalloon::Burst() {
    if (burst) return;
    burst = true;
    if (auto audio = AudioManager::instance()) audio->PlayUISound(AudioManager::TAP_SOUND);
}

Routine ReelBalloon::Fly(Vec2 place, float seconds) {
    const Vec2 from = object->at;
    const float end = Clock::Now() + seconds;
    // Another balloon needs more than 2.4 seconds, to rise and to leave. With 8 in all, a fall
    // that ends at 5.5 still allows one.
    do {
        Run flight = StartRoutine(Float(from, place, end));
        co_await flight;
        if (!burst) break;
        Run fall = StartRoutine(Fall(std::min(FALL_SECONDS, end - Clock::Now())));
        co_await fall;
    } while (Clock::Now() + 2 * RISE_SECONDS < end);
    PoolManager::Destroy(object);
}

Routine ReelBalloon::Float(Vec2 from, Vec2 place, float end) {
    burst = false;
    body->color.a = 1;
    for (float time = 0; !burst && Clock::Now() < end; time += Clock::FrameTime()) {
        const float leaving = Eased(Ease::In, 1 - (end - Clock::Now()) / RISE_SECONDS);
        object->at = Lerp(from, place, Eased(Ease::Smooth, time / RISE_SECONDS));
        object->at.y += 14 * std::sin(2 * time) + 1000 * leaving;
        object->SetScale(Lerp(0.3f, 1, time / RISE_SECONDS));
        object->rotation = 5 * std::sin(1.3f * time);
        co_await NextFrame();
    }
}

Routine ReelBalloon::Fall(float seconds) {
    body->color.a = 0;
    Tween::Scale(object, 0.3f, seconds);
    Tween fall = Tween::Move(object, object->at - Vec2(0, FALL_HEIGHT), seconds, {.ease = Ease::In});
    co_await fall;
}
