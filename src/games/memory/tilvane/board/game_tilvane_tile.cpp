/*
 * Keeps the state of one pooled tile, and decides how visible its symbol is and which taps reach
 * the game. Cover and UnCover count the tiles on top, and only a tile with none can be selected.
 * Since tiles are reused, both Become and FlyOff clear the old state first.
 */
#include "games/memory/tilvane/board/game_tilvane_tile.h"

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "gameframework/pool/pool_manager.h"
#include "games/memory/tilvane/board/tile_look.h"
#include "games/memory/tilvane/game_tilvane.h"

namespace {

/// In the tutorial a selected tile stays white.
constexpr Color SELECTED_COLOR{0.8f, 0.8f, 0.8f};
constexpr float FLIGHT_SECONDS = 1;
// Given per second, so that the distance flown doesn't depend on the frame rate.
constexpr float FLIGHT_SPEED = 100 * Clock::FRAMES_PER_SECOND;

}  // namespace

void Game_Tilvane_Tile::Clear() {
    symbol = coverCount = 0;
    covering1 = covering2 = GamePiece::NONE;
    flying = uncovered = false;
    UnClick();
    Hide();
}

void Game_Tilvane_Tile::Become(const GamePiece& piece, const std::string& picture) {
    Clear();
    symbol = piece.symbol;
    covering1 = piece.covering1;
    covering2 = piece.covering2;
    look->symbol->image = picture;
    look->SetLayer(piece.layer);
}

void Game_Tilvane_Tile::Cover() {
    ++coverCount;
    look->SetState(TileLook::State::Covered);
}

// With two tiles on top, the first call leaves a count of 1 and changes nothing else. The second
// reaches 0 and frees the tile.
void Game_Tilvane_Tile::UnCover() {
    if (--coverCount > 0) return;
    look->SetState(TileLook::State::Free);
    uncovered = true;
}

void Game_Tilvane_Tile::OnClick() {
    if (gameScript->SymbolsAreShowing()) {
        gameScript->EarlyClick();
    } else if (!flying && coverCount == 0) {
        clicked = true;
        Show();
        look->SetState(TileLook::State::Selected);
        look->face->color = SELECTED_COLOR;
        gameScript->RemoveTile(this);
    }
}

void Game_Tilvane_Tile::UnClick() {
    clicked = false;
    look->SetState(TileLook::State::Free);
}

// Clear forgets `covering1` and `covering2`, so the caller must have read them before this if it
// is to uncover the tiles below.
void Game_Tilvane_Tile::FlyOff() {
    Clear();
    Show();
    flying = true;
    object->BringToFront();
    StartRoutine(Fly());
}

Routine Game_Tilvane_Tile::Fly() {
    const Vec2 flyDirection(TileFlightDirection(object->LocalPosition()));
    for (float flown = 0; flown < FLIGHT_SECONDS; flown += Clock::FrameTime()) {
        object->at += flyDirection * FLIGHT_SPEED * Clock::FrameTime();
        co_await NextFrame();
    }
    PoolManager::Destroy(object);
}

void Game_Tilvane_Tile::EveryFrame() {
    if (flying || gameScript->gameOver) return;
    // Otherwise a tile freed earlier would show its symbol again when the next reveal fade starts.
    if (gameScript->tileAlphaUncovered <= 0) uncovered = false;
    SetSymbolAlpha(clicked ? 1 : uncovered ? gameScript->tileAlphaUncovered : gameScript->tileAlpha);
}

void Game_Tilvane_Tile::SetSymbolAlpha(float alpha) { look->symbol->color.a = alpha; }
