#include "tests/players/spinvora_player.h"

#include <algorithm>

#include "engine/core/scenes.h"
#include "gameframework/progress/main_game.h"
#include "games/memory/spinvora/game_spinvora.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "tests/driver/driver.h"

namespace {

const Player::Entry<SpinvoraPlayer> SPINVORA("spinvora");
const Player::Entry<SpinvoraPlayer> REELQUIN("reelquin");

}  // namespace

void SpinvoraPlayer::Answer(Driver& driver, int frame, bool right) {
    const SlotBoard board = Scenes::Find<SlotGame>()->board;
    const auto matching = std::ranges::find(board.randomAnswer, board.FrameAnswer(frame)) - board.randomAnswer.begin();
    const auto option = (matching + !right) % std::ssize(board.randomAnswer);
    Drag(driver, driver.Shown("Option" + std::to_string(option)), driver.Shown("Frame" + std::to_string(frame)));
}

void SpinvoraPlayer::Move(Driver& driver) {
    Ref<SlotGame> game = Scenes::Find<SlotGame>();
    if (game->spinning || game->answerChance == 0) return;
    if (!game->answering) {
        // Three frames alone don't pay for themselves on every level.
        if (game.As<Game_Spinvora>() && game->answerChance < 4) Tap(driver, driver.Shown("Frames4"));
        return Tap(driver, driver.Shown("SpinButton"));
    }
    if (!game->machine->answerGroup->IsShown()) return;

    const bool hasWon =
        game.As<Game_Spinvora>() && MainGame::instance->StatsOf(game->gameID).levelCompleted >= Game::startlevel;
    Answer(driver, static_cast<int>(std::ranges::find(game->answered, false) - game->answered.begin()),
           !hasWon && !Errs());
}
