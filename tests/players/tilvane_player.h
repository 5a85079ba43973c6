#pragma once

#include <optional>
#include <utility>

#include "engine/core/ref.h"
#include "tests/players/player.h"

class Game_Tilvane_Tile;

/// Waits for the symbols to fade and takes off a pair. A mistake is a wrong pair before the right one.
class TilvanePlayer : public Player {
public:
    using Pair = std::pair<Ref<Game_Tilvane_Tile>, Ref<Game_Tilvane_Tile>>;

    /// Two free tiles whose symbols are equal, or differ.
    static std::optional<Pair> FindPair(bool matching);
    /// Waits until taps count and takes two such tiles. It fails where there are none.
    static void TapPair(Driver& driver, bool matching);
    static void WaitForTurn(Driver& driver);

protected:
    void Move(Driver& driver) override;
};
