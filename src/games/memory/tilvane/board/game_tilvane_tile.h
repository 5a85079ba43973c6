#pragma once

#include "engine/core/component.h"
#include "games/memory/tilvane/board/game_piece.h"

class Game_Tilvane;
class TileLook;

/// A tile on the board. Its symbol follows the game's fades, and it hands the taps that count to the game.
class Game_Tilvane_Tile : public Component {
public:
    // Set in the scene
    Ref<Game_Tilvane> gameScript;
    Ref<TileLook> look;

    int symbol = 0;
    /// How many tiles rest on this one, and the indexes of those that it rests on.
    int coverCount = 0;
    int covering1 = GamePiece::NONE;
    int covering2 = GamePiece::NONE;
    bool flying = false;

    /// Forgets its board, and is blank and free.
    void Clear();
    /// Becomes that piece of a new board.
    void Become(const GamePiece& piece, const std::string& picture);
    void Cover();
    void UnCover();
    void Show() { SetSymbolAlpha(1); }
    void Hide() { SetSymbolAlpha(0); }

    void OnClick();
    void UnClick();
    /// Leaves the board, and is back in the pool a second later.
    void FlyOff();

    void EveryFrame() override;

private:
    Routine Fly();
    void SetSymbolAlpha(float alpha);

    bool clicked = false;
    /// It has just become free, and its symbol follows the reveal fade.
    bool uncovered = false;
};
