#include "tests/players/zonivar_player.h"

#include <cmath>

#include "engine/core/scenes.h"
#include "engine/math/maths.h"
#include "games/spatial/zonivar/clock/setting_clock.h"
#include "games/spatial/zonivar/game_zonivar.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

void TurnHand(Driver& driver, std::string_view knob, float degrees) {
    constexpr int STEPS = 20;
    driver.Wait(Player::person.reachSeconds);
    const Vec2 hub = driver.PlaceOf(driver.Shown("Hub"));
    const Vec2 arm = driver.PlaceOf(driver.Shown(knob)) - hub;
    driver.Press(hub + arm);
    // A small turn would not count as a drag, so the hand takes a run-up.
    for (int step = -STEPS / 4; step <= STEPS; ++step) {
        const float angle = Radians(step < 0 ? -30 : degrees * step / STEPS);
        driver.Move(hub + arm * std::cos(angle) + Vec2(-arm.y, arm.x) * std::sin(angle));
    }
    driver.Release();
}

namespace {

/// Turns the hour hand, corrects with the minute hand, and submits. A mistake is three hours.
class ZonivarPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Zonivar> game = Scenes::Find<Game_Zonivar>();
        if (!game->submitButton->IsShown()) return;
        const int wanted = game->question.Answer() + (Errs({.steps = 1}) ? 180 : 0);
        const auto minutesToGo = [&] {
            return std::remainder(static_cast<float>(wanted - game->clock->Time()), 1440.0f);
        };
        TurnHand(driver, "HourKnob", minutesToGo() / SettingClock::HOUR_HAND);
        if (minutesToGo() != 0) TurnHand(driver, "MinuteKnob", minutesToGo() / SettingClock::MINUTE_HAND);
        Tap(driver, game->submitButton);
    }
};

const Player::Entry<ZonivarPlayer> ZONIVAR("zonivar");

}  // namespace
