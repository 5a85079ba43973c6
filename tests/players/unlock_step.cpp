#include "gameframework/progress/main_game.h"
#include "tests/driver/driver.h"

namespace {

/// Spares a drive the levels before the one that it is to show.
const DriveStep unlock("unlock", "GAME LEVEL", [](Driver&, const StepWords& words) {
    if (!MainGame::instance) throw DriveFailure("nobody is signed in");
    MainGame::instance->StatsOf(static_cast<int>(words.Number(0))).level = static_cast<int>(words.Number(1));
});

}  // namespace
