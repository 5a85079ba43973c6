/*
 * Decides when a pad's passenger counts as rescued, by a landing or by a kit. Both ways set
 * b_rescued first, so whichever comes first wins and RescueSuccess runs once for a pad.
 */
#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/animation/tween.h"
#include "engine/core/clock.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"

void Game_Rotorwyns_Helipad::Touch(Contact contact) {
    if (contact.isTrigger || mainScript->currentMission != Game_Rotorwyns::MissionType::RESCUE) return;
    // The flag is touched only after IsAbove has agreed, so a bump from elsewhere leaves the
    // passenger waiting for a proper landing.
    if (mainScript->helicopter->IsAbove(object) && !std::exchange(b_rescued, true)) RescueSuccess();
}

bool Game_Rotorwyns_Helipad::Receive_SaveKit() {
    if (std::exchange(b_rescued, true)) return false;
    StartRoutine(UnpackKit());
    return true;
}

Routine Game_Rotorwyns_Helipad::UnpackKit() {
    co_await Seconds(1);
    RescueSuccess();
}

void Game_Rotorwyns_Helipad::EveryFrame() {
    // The picture is wider at its right, for the arm.
    constexpr float LEFT_END = -4.5f;
    constexpr float RIGHT_END = 5.5f;
    constexpr float PACE = 9;
    constexpr Vec2 NEAR{9, 9};
    const Vec2 above = mainScript->helicopter->object->at - object->at;
    const bool lands = mainScript->currentMission == Game_Rotorwyns::MissionType::RESCUE;
    if (!lands || b_rescued || std::abs(above.x) > NEAR.x || above.y > NEAR.y) return;
    // Above the middle, the nearer end will do.
    const bool leavesRight = std::abs(above.x) > 1 ? above.x < 0 : passenger->at.x > 0;
    const float way = (leavesRight ? RIGHT_END : LEFT_END) - passenger->at.x;
    // The clamp limits the step to the pace and also stops him exactly at the end, without
    // swinging to and fro.
    passenger->at.x += std::clamp(way, -PACE * Clock::FrameTime(), PACE * Clock::FrameTime());
}

void Game_Rotorwyns_Helipad::RescueSuccess() {
    Tween::Move(passenger, passenger->at * Vec2(0.5f, 1), 0.4f);
    Tween::Fade(passenger, 0, 0.4f);
    mainScript->ObjectPickUp(object);
}
