/*
 * Plays a memory game of pairs in two phases. While the done button is shown, it waits as if
 * studying the cards and taps it; afterwards each Move fills one gap, until the board has nothing
 * left to guess.
 */
#include <algorithm>

#include "engine/core/scenes.h"
#include "games/memory/tallivo/game_tallivo.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Looks at each pair for a second, and fills the gaps from the left. A mistake is another option.
class TallivoPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Tallivo> game = Scenes::Find<Game_Tallivo>();
        // This is a copy, so the waits below don't change the board that the choice rests on.
        const PairBoard board = game->board;
        if (game->DoneButton->IsShown()) {
            // One second goes to each card, so five cards take five seconds.
            driver.Wait(static_cast<float>(board.cards.size()));
            return Tap(driver, game->DoneButton);
        }
        if (game->m_bFreezeMovement || board.Guess() == 0) return;

        const auto gap = std::ranges::find(board.cards, PairBoard::EMPTY) - board.cards.begin();
        const auto right = std::ranges::find(board.options, board.Wanted()[gap]) - board.options.begin();
        const bool errs = Errs({.told = std::ssize(board.cards), .answers = std::ssize(board.options)});
        // A mistake takes the next option and wraps round: of four, 3 becomes 0.
        const auto option = (right + errs) % std::ssize(board.options);
        driver.Wait(person.reachSeconds);
        Drag(driver, driver.Shown("Option" + std::to_string(option)),
             driver.Shown((board.b_findImage ? "Image" : "Number") + std::to_string(gap)));
    }
};

const Player::Entry<TallivoPlayer> TALLIVO("tallivo");

}  // namespace
