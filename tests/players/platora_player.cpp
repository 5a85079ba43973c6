#include <algorithm>

#include "engine/core/scenes.h"
#include "games/memory/platora/game_platora.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Names the plate on the mat. A mistake is the next kind.
class PlatoraPlayer : public Player {
    void Move(Driver& driver) override {
        const PlateBelt belt = Scenes::Find<Game_Platora>()->belt;
        if (!belt.TakesAnswer()) return;
        const auto hidden = std::ranges::count_if(
            belt.platoraList, [](const Plate& plate) { return plate.c_state != Plate::State::Shown; });
        // One is named in time, and several are also kept in their order.
        const bool errs = Errs({.seen = hidden, .answers = belt.kinds, .steps = 1 + (hidden > 1)});
        Tap(driver, driver.Shown("Kind" + std::to_string((belt.platoraList.front().platoraID + errs) % belt.kinds)));
    }
};

const Player::Entry<PlatoraPlayer> PLATORA("platora");

}  // namespace
