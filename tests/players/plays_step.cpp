#include <algorithm>

#include "engine/math/maths.h"
#include "gameframework/progress/level_result.h"
#include "gameframework/progress/main_game.h"
#include "records/util.h"
#include "tests/driver/driver.h"

namespace {

/// Gives the user a past: that many plays, so many days ago, of a level that is open from then on.
const DriveStep playsStep("plays", "GAME LEVEL COUNT DAYS", [](Driver&, const StepWords& words) {
    if (!MainGame::instance) throw DriveFailure("nobody is signed in");
    // A play is known by its completion time, so each gets a second of its own.
    static int secondOfDay = 0;
    const int game = Truncate(words.Number(0));
    const int level = Truncate(words.Number(1));
    const DateTime day = DateTime::Today().AddDays(-Truncate(words.Number(3))).ToUtc();
    for (int i = 0; i < Truncate(words.Number(2)); ++i) {
        const DateTime end = day.AddSeconds(secondOfDay++);
        MainGame::instance->SaveGameScore({.startTimeString = end.Format(UTC_TIME_FORMAT),
                                           .gameID = game,
                                           .score = 1000,
                                           .gamescore = 50,
                                           .behaviourscore = 50,
                                           .level = level,
                                           .end = end});
    }
    int& openLevel = MainGame::instance->StatsOf(game).level;
    openLevel = std::max(openLevel, level);
    MainGame::instance->UpdateScore(game);
});

}  // namespace
