/*
 * Takes tiles off in pairs by reading their symbols straight from the game. A tile can be used
 * only when nothing covers it and it isn't flying, and taps are held back while symbols are
 * showing. Move and TapPair both rest on these two conditions, and FindPair serves for right and
 * wrong pairs alike.
 */
#include "tests/players/tilvane_player.h"

#include <algorithm>

#include "engine/core/scenes.h"
#include "games/memory/tilvane/board/game_tilvane_tile.h"
#include "games/memory/tilvane/game_tilvane.h"
#include "tests/driver/driver.h"

namespace {

const Player::Entry<TilvanePlayer> TILVANE("tilvane");

bool IsFree(Ref<Game_Tilvane_Tile> tile) { return !tile->flying && tile->coverCount == 0; }

bool TapsCount(Ref<Game_Tilvane> game) { return !game->gameOver && !game->SymbolsAreShowing(); }

}  // namespace

std::optional<TilvanePlayer::Pair> TilvanePlayer::FindPair(bool matching) {
    const auto tiles = Scenes::Find<Game_Tilvane>()->gamePieces;
    for (const auto& first : tiles) {
        for (const auto& second : tiles) {
            // A tile equals its own symbol, so it must be kept from pairing with itself.
            if (first != second && IsFree(first) && IsFree(second) && (first->symbol == second->symbol) == matching) {
                return Pair(first, second);
            }
        }
    }
    return std::nullopt;
}

void TilvanePlayer::WaitForTurn(Driver& driver) {
    Ref<Game_Tilvane> game = Scenes::Find<Game_Tilvane>();
    driver.WaitUntil([&] { return TapsCount(game); }, "faded symbols");
}

void TilvanePlayer::TapPair(Driver& driver, bool matching) {
    WaitForTurn(driver);
    // The search comes after the wait, since tiles may have landed or been uncovered meanwhile.
    const std::optional<Pair> pair = FindPair(matching);
    if (!pair) throw DriveFailure("no such pair of tiles is free");
    for (const auto& tile : {pair->first, pair->second}) {
        driver.Wait(person.reachSeconds);
        // The first tile may have matched one that was chosen before the player took over.
        if (tile && IsFree(tile)) driver.Tap(tile->object);
    }
}

void TilvanePlayer::Move(Driver& driver) {
    if (!TapsCount(Scenes::Find<Game_Tilvane>())) return;
    const auto free = std::ranges::count_if(Scenes::Find<Game_Tilvane>()->gamePieces, IsFree);
    // Each has its own place.
    if (FindPair(false) && Errs({.told = free})) TapPair(driver, false);
    // This follows a wrong pair too, and TapPair then waits again until taps count. It throws if
    // no matching pair is free.
    TapPair(driver, true);
}
