/*
 * Binds the shared game fixture to Game_Tilvane and its scene, and leaves the tapping of pairs to
 * TilvanePlayer.
 */
#pragma once

#include "games/memory/tilvane/game_tilvane.h"
#include "tests/games/game_fixture.h"
#include "tests/players/tilvane_player.h"

class TilvaneFixture : public GameFixture<Game_Tilvane> {
protected:
    TilvaneFixture() : GameFixture({1, "tilvane"}) {}

    void TapPair(bool matching) { TilvanePlayer::TapPair(*this, matching); }
};
