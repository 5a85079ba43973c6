/*
 * Moves the rocket between two limits while a button is held, and settles what each overlap does
 * to it. `SetWay` gives the limits and shows the end lights, which then follow every move. An
 * asteroid takes a shield point and starts a spell of protection, or destroys the rocket when no
 * point is left, while a gem is picked up. The protection and the flight off the field run as
 * routines beside `EveryFrame`.
 */
#include "games/attention/gemdrift/space/game_gemdrift_ship.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/world/overlap_shape.h"
#include "gameframework/pool/pool_manager.h"
#include "games/attention/gemdrift/game_gemdrift.h"
#include "games/attention/gemdrift/space/game_gemdrift_asteroid.h"

namespace {

constexpr float EXIT_HEIGHT = 6;
/// From the rocket's middle to its side, and a little more.
constexpr float WING = 0.65f;

}  // namespace

void Game_Gemdrift_Ship::SetShip(int idx) { hull->image = shipIcon->image = fmt::format("./art/rocket_{}.svg", idx); }

void Game_Gemdrift_Ship::SetWay(float left, float right) {
    leftLimit = left;
    rightLimit = right;
    leftEnd->object->at.x = left - WING;
    rightEnd->object->at.x = right + WING;
    LightEnds();
    leftEnd->object->Show();
    rightEnd->object->Show();
}

void Game_Gemdrift_Ship::EveryFrame() {
    if (!gameScript->IsFlying()) return;
    const float step = hspeed * Clock::FrameTime();
    // With both buttons held, right wins.
    if (moveRight) {
        object->at.x = std::min(object->at.x + step, rightLimit);
    } else if (moveLeft) {
        object->at.x = std::max(object->at.x - step, leftLimit);
    }
    LightEnds();
}

void Game_Gemdrift_Ship::LightEnds() {
    // At the limit the light's alpha is 0.9, and one unit away it is down to 0.3.
    leftEnd->color.a = Lerp(0.9f, 0.3f, object->at.x - leftLimit);
    rightEnd->color.a = Lerp(0.9f, 0.3f, rightLimit - object->at.x);
}

void Game_Gemdrift_Ship::Meet(Ref<OverlapShape> other) {
    if (gameScript->gameOver) return;
    const auto thing = other->object->GetAbove<Game_Gemdrift_Asteroid>();
    if (!thing->isItem) {
        // Marked even while the shield protects, so an asteroid counts as missed whether or not it
        // does harm.
        thing->missed = true;
        if (shieldActive) return;
        if (shieldPower > 0) {
            TakeHit();
        } else {
            Explode();
        }
    } else if (!thing->missed) {
        gameScript->PickupItem();
        PoolManager::Destroy(thing->object);
    }
}

void Game_Gemdrift_Ship::TakeHit() {
    StartRoutine(ActivateShield());
    // The lowered count is also the index of the sign to remove: from 5 points it drops to 4, and
    // the fifth child fades.
    --shieldPower;
    gameScript->callLifeLost();
    Tween::Scale(shieldUI->Child(shieldPower), 2.2f, 0.7f, {.ease = Ease::Out});
    Tween::Fade(shieldUI->Child(shieldPower), 0, 0.7f, {.ease = Ease::In});
    warningUI->SetActive(shieldPower == 0);
    gameScript->ShipCrash();
}

void Game_Gemdrift_Ship::Explode() {
    // Tells a destroyed rocket from one at 0, which still flies until the next hit.
    shieldPower = -1;
    explosion->Show();
    Tween::Scale(explosion, 1, 0.3f, {.ease = Ease::Out});
    Tween::Fade(explosion, 0, 2, {.ease = Ease::In});
    gameScript->ShipDestroyed();
    look->Hide();
    warningUI->Hide();
}

Routine Game_Gemdrift_Ship::ActivateShield() {
    shieldActive = true;
    shield->object->Show();
    for (float t = 0; t < SHIELD_DURATION; t += Clock::FrameTime()) {
        // Pulses between 0.125 and 0.25.
        shield->color.a = std::abs(std::sin(10 * t)) * 0.125f + 0.125f;
        co_await NextFrame();
    }
    shield->object->Hide();
    shieldActive = false;
}

void Game_Gemdrift_Ship::FlyOff() {
    if (shieldPower > 0) StartRoutine(ExitStage());
}

Routine Game_Gemdrift_Ship::ExitStage() {
    for (float speed = 0.1f; object->at.y < EXIT_HEIGHT;) {
        object->at.y += speed * Clock::FrameTime();
        // The exponent makes the speed grow by a tenth for each `STEP` of time, whatever the frame
        // rate.
        speed *= std::pow(1.1f, Clock::FrameTime() / Clock::STEP);
        co_await NextFrame();
    }
}
