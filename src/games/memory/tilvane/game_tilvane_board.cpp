/*
 * Turns the dealt pieces into pooled tiles and counts those still on the board. A tile's place in
 * `gamePieces` is the index by which pieces name each other, so the dealt order must be kept.
 */
#include <algorithm>

#include "engine/core/chance.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/pool/pool_manager.h"
#include "games/memory/tilvane/board/game_tilvane_tile.h"
#include "games/memory/tilvane/board/tile_look.h"
#include "games/memory/tilvane/game_tilvane.h"

namespace {

/// From column to column and from row to row, and from one layer to the next.
constexpr Vec2 TILE_PITCH{165, 228};
constexpr Vec2 LAYER_SHIFT{-12, 24};

// Needs at least one tile. Each middle is extended by half a tile and the fringe, which is 75 + 26
// = 101 sideways and 93 + 26 = 119 up and down.
Rect BoundsOf(const std::vector<Ref<Game_Tilvane_Tile>>& tiles) {
    Rect middles{tiles.at(0)->object->at, tiles.at(0)->object->at};
    for (const auto& tile : tiles) {
        middles = {glm::min(middles.min, tile->object->at), glm::max(middles.max, tile->object->at)};
    }
    const Vec2 reach = TileLook::SIZE / 2.0f + TileLook::FRINGE;
    return {middles.min - reach, middles.max + reach};
}

}  // namespace

void Game_Tilvane::InitBoard() {
    // A shuffled copy, so that the same symbol number gets another picture on another board.
    std::vector<std::string> deckSymbols = tileSymbol;
    Chance::Shuffle(deckSymbols);

    gamePieces.clear();
    // Lower layers come first. So the tiles below already exist when they are covered, upper tiles
    // are drawn over them, and the last piece gives the highest layer.
    for (const GamePiece& piece : dealer.Deal()) {
        Ref<Game_Tilvane_Tile> tile = PoolManager::Spawn(blankTile)->Get<Game_Tilvane_Tile>();
        tile->Become(piece, deckSymbols.at(piece.symbol));
        tile->object->at = piece.place * TILE_PITCH + LAYER_SHIFT * static_cast<float>(piece.layer);
        tile->object->BringToFront();
        for (int below : {piece.covering1, piece.covering2}) {
            if (below != GamePiece::NONE) gamePieces[below]->Cover();
        }
        gamePieces.push_back(tile);
        maxNumberLayer = piece.layer;
    }
    board->Get<FitToParent>()->content = BoundsOf(gamePieces);
}

void Game_Tilvane::ShowBoardSymbols(bool show) {
    for (const auto& tile : gamePieces) show ? tile->Show() : tile->Hide();
}

int Game_Tilvane::CheckTotalTile() const {
    return static_cast<int>(std::ranges::count_if(gamePieces, [](auto tile) { return tile->object->IsActive(); }));
}

// Tiles that are still flying off count too.
int Game_Tilvane::CheckAvailTile() const {
    return static_cast<int>(
        std::ranges::count_if(gamePieces, [](auto tile) { return tile->object->IsActive() && tile->coverCount == 0; }));
}
