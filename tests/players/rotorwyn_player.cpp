/*
 * Steers a helicopter level by one decision per Move: climb when low, fly towards the next stop
 * when far from it, then land or tap the kit button. Every wait on the flight goes through
 * FlyUntil, so a level that ends midway doesn't leave the player waiting. FlyTo leaves Space held
 * when it returns, while Land lets go of its own key.
 */
#include "tests/players/rotorwyn_player.h"

#include <cmath>

#include "engine/core/scenes.h"
#include "engine/physics/body.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/world/rescue_map.h"
#include "tests/driver/driver.h"

namespace {

constexpr float ABOVE_THE_ROOFS = 4;
constexpr float NEAR_ENOUGH = 2;

const Player::Entry<RotorwynPlayer> ROTORWYN("rotorwyn", {.needsHeadband = true});

// The wait also ends when the flight does, so a caller can't take the condition as met on return.
void FlyUntil(Driver& driver, const std::function<bool()>& condition, std::string_view what) {
    driver.WaitUntil([&] { return !Scenes::Find<Game_Rotorwyns>()->IsFlying() || condition(); }, what);
}

}  // namespace

void RotorwynPlayer::FlyTo(Driver& driver, float x) {
    const Ref<Game_Rotorwyns> game = Scenes::Find<Game_Rotorwyns>();
    const Ref<Body> body = game->helicopter->body;
    driver.HoldKey(Key::Space);
    FlyUntil(driver, [&] { return body->object->at.y > ABOVE_THE_ROOFS; }, "height");
    while (game->IsFlying() && std::abs(x - body->object->at.x) > NEAR_ENOUGH) {
        const float side = x > body->object->at.x ? 1 : -1;
        driver.Wait(person.reachSeconds);
        // The button is held until the coasting alone would carry it past x. Going right to 50,
        // from 44 at speed 14, 50 - 44 - 7 is below 0 and the button is let go. The factor side
        // makes the same test work leftwards.
        driver.Press(driver.PlaceOf(driver.Shown(side > 0 ? "RightButton" : "LeftButton")));
        // It coasts for about half a second's way.
        FlyUntil(driver, [&] { return side * (x - body->object->at.x - body->velocity.x / 2) < 0; }, "the place");
        driver.Release();
        // The distance is judged again only from a near standstill, so an overshoot is put right
        // by another press.
        FlyUntil(driver, [&] { return std::abs(body->velocity.x) < 1; }, "a hover");
    }
}

void RotorwynPlayer::Land(Driver& driver) {
    const auto helicopter = Scenes::Find<Game_Rotorwyns>()->helicopter;
    driver.HoldKey(Key::Shift);
    FlyUntil(
        driver, [&] { return helicopter->heli_state == Game_Rotorwyns_Helicopter::Helicopter_state::STOP; },
        "a landing");
    driver.ReleaseKey(Key::Shift);
}

void RotorwynPlayer::Move(Driver& driver) {
    const Ref<Game_Rotorwyns> game = Scenes::Find<Game_Rotorwyns>();
    if (!game->IsFlying()) return;
    const float stop = game->NextStop();
    const Vec2 place = game->helicopter->object->at;
    if (place.y <= ABOVE_THE_ROOFS) return FlyTo(driver, place.x);
    // FlyTo is content within NEAR_ENOUGH, so one unit more is allowed here, lest a little drift
    // set off another flight.
    if (std::abs(stop - place.x) > NEAR_ENOUGH + 1) {
        if (!Errs()) return FlyTo(driver, stop);
        FlyTo(driver, stop - 12);
        return Land(driver);
    }
    if (stop == RescueMap::BASE_X || !game->kitObjects->IsShown()) return Land(driver);
    Tap(driver, driver.Shown("KitButton"));
    driver.Wait(2);
}
