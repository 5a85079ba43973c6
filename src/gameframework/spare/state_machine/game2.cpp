/*
 * Forwards two helpers to `Game` and works out the level and the playing time from shared static
 * fields.
 */
#include "gameframework/spare/state_machine/game2.h"

#include <utility>

#include "engine/core/clock.h"
#include "gameframework/game/game.h"

std::string Game2::GetTimezone() { return Game::GetTimezone(); }

void Game2::KvtxPrint(const std::string& message) { Game::KvtxPrint(message); }

void Game2::RestartGameLevel() {
    // Taking the request clears it, so it counts once.
    if (std::exchange(b_restart, false)) level = startlevel;
    startlevel = level;
}

float Game2::SecondsPlayed() { return Clock::Now() - c_startTime; }
