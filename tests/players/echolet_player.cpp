#include "engine/core/scenes.h"
#include "games/memory/echolet/game_echolet.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Repeats the tune. A mistake is the next bar.
class EcholetPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Echolet> game = Scenes::Find<Game_Echolet>();
        if (!game->answering) return;
        const bool errs = game->sessionScore >= game->lvlUpScore || Errs();
        Tap(driver, driver.Shown("Bar" + std::to_string((game->NextTone() + errs) % Game_Echolet::NUM_TONES)));
    }
};

const Player::Entry<EcholetPlayer> ECHOLET("echolet");

}  // namespace
