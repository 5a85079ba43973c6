#include "engine/controls/button.h"
#include "engine/core/scenes.h"
#include "games/attention/verbolin/game_wrbx.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Reads the word for a second and taps it. A mistake is another option.
class VerbolinPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_WRBX> game = Scenes::Find<Game_WRBX>();
        if (!game->canAnswer) return;
        driver.Wait(1);
        const int right = game->question.correctAnswerIndex;
        if (game->canAnswer) driver.Tap(game->options[Errs() ? right == 0 : right].button->object);
    }
};

const Player::Entry<VerbolinPlayer> VERBOLIN("verbolin", {.handsOnly = true});

}  // namespace
