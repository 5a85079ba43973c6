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
        if (!game->canAnswer) return;
        const int right = game->question.correctAnswerIndex;
        // Some four letters are turned upright at a time.
        const bool errs = Errs({.steps = std::ssize(game->question.questionWord()) / 4});
        driver.Tap(game->options[errs ? right == 0 : right].button->object);
    }
};

const Player::Entry<VerbolinPlayer> VERBOLIN("verbolin");

}  // namespace
