#include <utility>

#include "engine/core/scenes.h"
#include "games/memory/echolet/game_echolet.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Repeats the tunes, each of which is known but for its end. A mistake is to begin one with the next bar.
class EcholetPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Echolet> game = Scenes::Find<Game_Echolet>();
        if (!game->answering) {
            begins = true;
            return;
        }
        const bool errs = game->sessionScore >= game->lvlUpScore || (std::exchange(begins, false) && Errs());
        Tap(driver, driver.Shown("Bar" + std::to_string((game->NextTone() + errs) % Game_Echolet::NUM_TONES)));
    }

    /// The next tone is a tune's first.
    bool begins = true;
};

const Player::Entry<EcholetPlayer> ECHOLET("echolet");

}  // namespace
