/*
 * Flies the helicopter step by step: a held button picks the state, the drive pushes it up, and
 * the state then sets the sideways force and tilt. Flight to a side starts slowly, turns fast
 * after a second and falls back to slow near the ground. A landing, which the contacts report,
 * bars steering until the next lift. State, starting tilt and elapsed time belong together, so
 * whatever begins a sideways state must set all three.
 */
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"

#include <cmath>

#include "engine/canvas/screen.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "engine/physics/body.h"
#include "engine/world/world_view.h"
#include "gameframework/helpers/extension_methods.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/helicopter_figure.h"

namespace {

using enum Game_Rotorwyns_Helicopter::Helicopter_state;

/// Sideways: the force, the speed up to which it pushes, and the tilt in degrees.
struct Flight {
    float force;
    float topSpeed;
    float tilt;
};
constexpr Flight SLOW_FLIGHT{5, 5, 3};
constexpr Flight FAST_FLIGHT{10, 20, 7};
constexpr float SWITCHTIME = 1;
/// In slow flight it turns round after so many seconds.
constexpr float TURN_DELAY = 0.8f;
constexpr float HALF_TURN_SECONDS = 0.2f;
// Fast flight below this height drops back to slow.
constexpr float MIN_FORWD_HEIGHT = 3;
constexpr float KEY_DRIVE = 12;
constexpr float CRASH_TILT = 40;

}  // namespace

void Game_Rotorwyns_Helicopter::ResetAll(Vec2 place) {
    object->at = place;
    PlaceCamera();
}

// Steering comes before the lift that allows it again, so after a landing a held button takes hold
// one step after the first lift.
void Game_Rotorwyns_Helicopter::HelicopterUpdate(float drive) {
    SteerByButtons();
    figure->b_move = heli_state != STOP;
    PlaceCamera();

    if (Input::KeyHeld(Key::Up)) drive = KEY_DRIVE;
    if (drive > 0 && object->at.y < MAXHEIGHT) {
        Lift(drive);
    } else {
        // Without drive, or at the ceiling, it must not coast upwards: a rise of 4 becomes 0,
        // while a fall of −2 stays.
        body->velocity.y = std::min(body->velocity.y, 0.0f);
    }
    object->at.y = std::min(object->at.y, MAXHEIGHT);

    // A steep tilt alone does no harm; it counts only while the body touches something solid.
    if (b_collideObj && std::abs(SignedTilt()) > CRASH_TILT) mainScript->Crash();
    MovementUpdate();
}

// With the other button still held the state stays, and the next step steers to that side.
void Game_Rotorwyns_Helicopter::ReleaseButton(bool left) {
    (left ? b_leftButtonPress : b_rightButtonPress) = false;
    if (!IsSteered()) ResetAngle();
}

void Game_Rotorwyns_Helicopter::StopAllMovement() {
    body->Halt();
    body->kind = Body::Kind::Off;
}

void Game_Rotorwyns_Helicopter::PlaceCamera() {
    playerCamera->LookAt({object->at.x, ExtensionMethods::Fit(Screen::Aspect(), 1.333f, 1.778f, 5.5f, 6.5f)});
}

// Left wins when both are held. A side that is already flown, slowly or fast, is not entered
// again, or its timer would never run out.
void Game_Rotorwyns_Helicopter::SteerByButtons() {
    if (!b_moveEnabled || !IsSteered()) return;
    const FaceDir side = b_leftButtonPress ? FaceDir::Left : FaceDir::Right;
    if (!IsFlying(side)) EnterSlowFlight(side, false);
}

void Game_Rotorwyns_Helicopter::Lift(float drive) {
    b_moveEnabled = true;
    if (heli_state == STOP) heli_state = IDLE;
    const int speed = std::abs(Truncate(body->velocity.x));
    // Whole units count, so 15.9 is still 15. Up to a speed of 5 levelling waits for half a second
    // of lift, from 6 to 15 it starts at once, and above that the wait begins anew.
    c_resetRotation = speed > 15 ? 0 : c_resetRotation + Clock::FrameTime();
    if (speed <= 15 && (c_resetRotation > 0.5f || speed > 5)) EaseToLevel();

    body->AddForce({0, drive});
    if (heli_state != IDLE) EaseToLevel();
    body->angularVelocity = 0;
}

// The drop to slow flight comes first, so that this same step already pushes with the slow force.
void Game_Rotorwyns_Helicopter::MovementUpdate() {
    if (IsFast() && object->at.y < MIN_FORWD_HEIGHT)
        EnterSlowFlight(IsFlying(FaceDir::Left) ? FaceDir::Left : FaceDir::Right, true);
    if (heli_state == STOP) {
        body->velocity = {};
    } else if (heli_state == IDLE) {
        // The brake weakens with the speed: at 6 to the right it pushes with 6 to the left, so it
        // glides to a halt.
        body->AddForce({-body->velocity.x, 0});
    } else {
        FlySideways();
    }
}

void Game_Rotorwyns_Helicopter::FlySideways() {
    const bool left = IsFlying(FaceDir::Left);
    const float sign = left ? -1 : 1;
    const Flight& flight = IsFast() ? FAST_FLIGHT : SLOW_FLIGHT;
    c_switchTime += Clock::FrameTime();
    if (IsFast() || c_switchTime > TURN_DELAY) SetTurn(left ? FaceDir::Left : FaceDir::Right);
    // Above the top speed it is not braked, only no longer pushed. Flying left while still
    // drifting right at 8 gives −8, so it pushes.
    if (sign * body->velocity.x < flight.topSpeed) body->AddForce({sign * flight.force, 0});
    const float haste = b_fastBackToSlow && !IsFast() ? 2 : 1;
    // From level into slow flight to the right the tilt is −1.5 after half a second; coming from
    // fast flight it is already at −3 by then.
    object->rotation = Lerp(c_initAngle, -sign * flight.tilt, haste * c_switchTime / SWITCHTIME);

    if (IsFast() || c_switchTime < SWITCHTIME) return;
    heli_state = left ? MOVELEFTFASTER : MOVERIGHTFASTER;
    c_switchTime = 0;
    // Fast flight tilts on from here, so the picture does not jump.
    c_initAngle = SignedTilt();
}

void Game_Rotorwyns_Helicopter::EnterSlowFlight(FaceDir side, bool fromFast) {
    heli_state = side == FaceDir::Left ? MOVELEFT : MOVERIGHT;
    b_fastBackToSlow = fromFast;
    c_switchTime = 0;
    c_initAngle = SignedTilt();
}

// A landing clears b_moveEnabled before it calls this and so gets STOP; letting go of a button in
// the air gives IDLE.
void Game_Rotorwyns_Helicopter::ResetAngle() { heli_state = b_moveEnabled ? IDLE : STOP; }

// Called in each step of a flight, so it acts only on a change; a turn still running is stopped,
// or two would set the same scale.
void Game_Rotorwyns_Helicopter::SetTurn(FaceDir side) {
    if (c_dir == side) return;
    c_dir = side;
    StopRoutines<&Game_Rotorwyns_Helicopter::TurnRound>();
    StartRoutine(TurnRound());
}

// The picture narrows and widens again, and in between the body is mirrored.
Routine Game_Rotorwyns_Helicopter::TurnRound() {
    const Ref<Object> shown = figure->object;
    for (float time = -HALF_TURN_SECONDS; time < HALF_TURN_SECONDS; time += Clock::FrameTime()) {
        if (time >= 0) object->scale.x = c_dir == FaceDir::Left ? -1 : 1;
        shown->scale.x = shown->scale.y * Lerp(0.3f, 1.0f, std::abs(time) / HALF_TURN_SECONDS);
        co_await NextFrame();
    }
    // The loop ends just short of full width. The height serves as measure because the figure is
    // scaled as a whole.
    shown->scale.x = shown->scale.y;
}

// Takes off a share of what is left: 10 degrees become 9.8 in a frame of 0.02 s.
void Game_Rotorwyns_Helicopter::EaseToLevel() { object->rotation = Lerp(SignedTilt(), 0.0f, Clock::FrameTime()); }

bool Game_Rotorwyns_Helicopter::IsFlying(FaceDir side) const {
    if (side == FaceDir::Left) return heli_state == MOVELEFT || heli_state == MOVELEFTFASTER;
    return heli_state == MOVERIGHT || heli_state == MOVERIGHTFASTER;
}

bool Game_Rotorwyns_Helicopter::IsFast() const { return heli_state == MOVELEFTFASTER || heli_state == MOVERIGHTFASTER; }

// A tilt of 350 becomes −10, so that limits and blends work the short way round.
float Game_Rotorwyns_Helicopter::SignedTilt() const {
    const float tilt = body->Tilt();
    return tilt > 180 ? tilt - 360 : tilt;
}
