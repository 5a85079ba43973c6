/*
 * Spins the reels, watches the symbols until the answers may be given, then drags one option per
 * Move onto the first frame without an answer. The time spent watching is gathered in lookSeconds
 * over many calls and decides how hard the recall is taken to be. It starts again from zero with
 * each tap on the spin button.
 */
#include "tests/players/spinvora_player.h"

#include <algorithm>
#include <utility>

#include "engine/core/clock.h"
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
    // The wrong option is the next one, wrapping at the end: with four options and the right one
    // at 3, it is 0.
    const auto option = (matching + !right) % std::ssize(board.randomAnswer);
    Drag(driver, driver.Shown("Option" + std::to_string(option)), driver.Shown("Frame" + std::to_string(frame)));
}

void SpinvoraPlayer::Move(Driver& driver) {
    Ref<SlotGame> game = Scenes::Find<SlotGame>();
    if (game->spinning || game->answerChance == 0) return;
    if (!game->answering) {
        lookSeconds = 0;
        return Tap(driver, driver.Shown("SpinButton"));
    }
    if (!game->machine->answerGroup->IsShown()) {
        lookSeconds += Clock::FrameTime();
        return;
    }
    // What can be looked at for a second is named.
    const auto frames = std::ssize(game->board.framePositions);
    Thought thought = {.seen = frames, .answers = std::ssize(game->board.randomAnswer)};
    // With three frames, three seconds of looking turn the count from seen into told.
    if (lookSeconds >= static_cast<float>(frames)) std::swap(thought.seen, thought.told);

    // The cast is empty for the other form of the game, which therefore never counts as won here.
    const bool hasWon =
        game.As<Game_Spinvora>() && MainGame::instance->StatsOf(game->gameID).levelCompleted >= Game::startlevel;
    Answer(driver, static_cast<int>(std::ranges::find(game->answered, false) - game->answered.begin()),
           !hasWon && !Errs(thought));
}
