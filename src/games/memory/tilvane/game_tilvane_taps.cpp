/*
 * Handles a tap on a tile and everything that follows from it: sound, points, events, counters and
 * the state of the board. RemoveTile decides whether the tap picks a first tile, puts it back, or
 * completes a right or a wrong pair, and hands over to one method for each case. Between two taps
 * only firstTile remembers the choice. The counters kept here are what the scores are later worked
 * out from.
 */
#include <utility>

#include "engine/animation/animator.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/score/floating_points.h"
#include "games/memory/tilvane/board/game_tilvane_tile.h"
#include "games/memory/tilvane/game_tilvane.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// The values of the tap events.
enum TapOutcome { WRONG_PAIR, RIGHT_PAIR, ONE_TILE };

}  // namespace

void Game_Tilvane::RemoveTile(Ref<Game_Tilvane_Tile> tile) {
    if (!gameOngoing) return;
    // Takes the first tile out at once, so each case below starts with none chosen, and only
    // SelectFirst sets it again.
    Ref<Game_Tilvane_Tile> first = std::exchange(firstTile, {});
    if (!first) {
        SelectFirst(tile);
    } else if (first == tile) {
        // Tested before the symbols, since a tile always matches its own symbol and would
        // otherwise pair with itself.
        FlipBack(tile);
    } else if (first->symbol == tile->symbol) {
        Match(first, tile);
    } else {
        Mismatch(first, tile);
    }
}

void Game_Tilvane::SelectFirst(Ref<Game_Tilvane_Tile> tile) {
    QueueEvent(CLICKDOWN_1, ONE_TILE);
    PlaySound("./sounds/select.wav");
    firstTile = tile;
    // Holds a moment, not a duration: the second tap measures from it.
    f_secondClickDuration = Clock::Now();
}

void Game_Tilvane::FlipBack(Ref<Game_Tilvane_Tile> tile) {
    ++doubleFlip;
    ++totalClick;
    QueueEvent(CLICKDOWN_2, ONE_TILE);
    QueueEvent(SECONDCLICKDURA, MillisecondsSince(f_secondClickDuration));
    tile->UnClick();
    Award(-decrement / 2, tile);
}

void Game_Tilvane::Match(Ref<Game_Tilvane_Tile> first, Ref<Game_Tilvane_Tile> second) {
    // Has to come first: the free pairs are counted while this pair still lies on the board, and
    // the next line needs the new count.
    AddToCounter();
    // Once a round, the time from its start to the first right pair.
    if (i_correctPerRound == 1) responseTimePerRound.push_back(Clock::Now() - startRoundTime);
    QueueEvent(CLICKDOWN_2, RIGHT_PAIR);
    QueueEvent(STARTFADE);
    QueueEvent(SECONDCLICKDURA, MillisecondsSince(f_secondClickDuration));

    PlaySound("./sounds/remove.wav");
    // Before the tiles leave, so that the points appear where the second one lay.
    Award(increment, second);
    for (const Ref<Animator>& lantern : lanterns) {
        // A lantern in mid-swing is left alone, or quick pairs would keep throwing it back to the
        // start.
        if (lantern->StateName() != "Swing") lantern->Play("Swing");
    }
    TakeOff(first);
    TakeOff(second);
    if (i_correctPerRound < dealer.numPairs) return;

    tileAlpha = 1;
    instruction->Clear();
    gameOver = true;
    QueueEvent(ROUNDEND);
}

void Game_Tilvane::TakeOff(Ref<Game_Tilvane_Tile> tile) {
    for (int below : {tile->covering1, tile->covering2}) {
        if (below == GamePiece::NONE) continue;
        gamePieces[below]->UnCover();
        // A tile under two others becomes free only when the second of them goes.
        if (gamePieces[below]->coverCount == 0) TileUncovered();
    }
    tile->FlyOff();
}

void Game_Tilvane::Mismatch(Ref<Game_Tilvane_Tile> first, Ref<Game_Tilvane_Tile> second) {
    ++i_wrongCount;
    ++i_wrongPerRound;
    GameHeadband::MarkGraph(Localized("WrongPair"), GameHeadband::WRONG_MARK);
    QueueEvent(CLICKDOWN_2, WRONG_PAIR);
    QueueEvent(SECONDCLICKDURA, MillisecondsSince(f_secondClickDuration));
    QueueEvent(CLICKDOWN_1, ONE_TILE);

    PlaySound("./sounds/wrong.wav");
    first->UnClick();
    second->UnClick();
    // The more pairs are left, the longer the symbols stay: with 8 dealt, 3 found and 1.5 seconds
    // for each, they fade in 7.5.
    fadeDuration = fadeDuration3 * static_cast<float>(dealer.numPairs - i_correctPerRound);
    tileAlpha = 1;
    Award(-decrement, second);
}

void Game_Tilvane::AddToCounter() {
    const int available = CheckAvailTile();
    totalAvailClick += available;
    totalAvailClickPerLevel += available;
    ++i_correctPerRound;
    ++i_correctCount;
}

void Game_Tilvane::Award(int points, Ref<Game_Tilvane_Tile> tile) {
    AddPoints(points);
    scoreTextScript->Show(points, tile->object->WorldPosition());
}
