/*
 * Reads the stored plays, moves their dates to local days and keeps those of the games that count.
 */
#include "analytics/counted_play.h"

#include <algorithm>

#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/rows/played_level.h"
#include "server/profile.h"
#include "shell/regional/edition.h"
#include "shell/regional/indian_version.h"

std::vector<CountedPlay> CountedPlay::Between(DateTime first, DateTime last) {
    // A copy, so that erasing the hidden game leaves the catalogue as it is.
    std::vector<int> games = MainGame::gameID;
    if (Edition::IsIndian() && IndianVersion::instance) std::erase(games, IndianVersion::instance->gameID + 1);

    std::vector<CountedPlay> plays;
    // The records are searched by UTC days, of which a local day meets two.
    for (const PlayedLevel& row : DatabaseHandler::instance->QueryPlayedLevels(first.AddDays(-1), last.AddDays(1))) {
        if (std::ranges::count(games, row.gameId) == 0) continue;
        // At two hours ahead of UTC, a play completed at 23:00 UTC on the 4th belongs to the 5th.
        const DateTime day = DateTime::Parse(row.completionDate).value_or(DateTime()).ToLocal().Date();
        // The query reached one day further on both sides, so the local day decides here.
        if (first <= day && day <= last) plays.push_back({row.gameId, row.level, day});
    }
    return plays;
}

bool CountedPlay::AreReady() { return DatabaseHandler::b_update || Profile::b_Offline; }
