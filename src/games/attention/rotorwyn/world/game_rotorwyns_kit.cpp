#include "games/attention/rotorwyn/world/game_rotorwyns_kit.h"

#include "engine/animation/tween.h"
#include "engine/physics/body.h"
#include "gameframework/pool/pool_manager.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/rescue_names.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"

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
    Get<Body>()->kind = Body::Kind::Off;
    const auto pad = contact.other->Get<Game_Rotorwyns_Helipad>();
    StartRoutine(DestroyObject(pad && pad->Receive_SaveKit() ? 1 : maxTimer));
}

Routine Game_Rotorwyns_Kit::DestroyObject(float displayTime) {
    co_await Seconds(displayTime);
    Tween::Fade(object, 0, 0.5f);
    co_await Seconds(1.5f);
    mainScript->CheckKitGameOver();
    PoolManager::Destroy(object);
}
