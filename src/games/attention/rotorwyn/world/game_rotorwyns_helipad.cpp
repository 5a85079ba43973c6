#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"

#include <utility>

#include "engine/animation/tween.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"

void Game_Rotorwyns_Helipad::Touch(Contact contact) {
    if (contact.isTrigger || mainScript->currentMission != Game_Rotorwyns::MissionType::RESCUE) return;
    if (!std::exchange(b_rescued, true)) RescueSuccess();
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

void Game_Rotorwyns_Helipad::RescueSuccess() {
    Tween::Move(passenger, passenger->at - Vec2(2.5f, 0), 0.4f);
    Tween::Fade(passenger, 0, 0.4f);
    mainScript->ObjectPickUp(object);
}
