/*
 * Runs a dropped kit from its fall until it goes back to the pool. WhenShown readies it, the first
 * touch of a pad, building or ground stops it, and DestroyObject fades it and lets the game check
 * for the end.
 */
#include "games/attention/rotorwyn/world/game_rotorwyns_kit.h"

#include "engine/animation/tween.h"
#include "engine/physics/body.h"
#include "engine/physics/body_shape.h"
#include "gameframework/pool/pool_manager.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/rescue_names.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"

// Kits are reused, so this undoes the landing, the switched-off body and the fade of the last use.
void Game_Rotorwyns_Kit::WhenShown() {
    b_landed = false;
    Get<Body>()->kind = Body::Kind::Dynamic;
    Get<Body>()->Halt();
    Tween::Fade(object, 1, 0);
}

void Game_Rotorwyns_Kit::Touch(Contact contact) {
    using Names = RescueNames;
    if (b_landed || !Names::IsOneOf(contact.other, {Names::PAD, Names::BUILDING, Names::GROUND})) return;
    b_landed = true;
    // It can meet a pad and what the pad stands on in the same step.
    Ref<Game_Rotorwyns_Helipad> pad;
    for (const Contact& touched : Get<BodyShape>()->Touching()) {
        if (const auto helipad = touched.other->Get<Game_Rotorwyns_Helipad>()) pad = helipad;
    }
    Get<Body>()->kind = Body::Kind::Off;
    StartRoutine(DestroyObject(pad && pad->Receive_SaveKit() ? 1 : maxTimer));
}

Routine Game_Rotorwyns_Kit::DestroyObject(float displayTime) {
    co_await Seconds(displayTime);
    Tween::Fade(object, 0, 0.5f);
    // The fade takes 0.5 of these seconds. A kit that nobody takes is thus reported 3 + 1.5 = 4.5
    // seconds after landing.
    co_await Seconds(1.5f);
    mainScript->CheckKitGameOver();
    PoolManager::Destroy(object);
}
