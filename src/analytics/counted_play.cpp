#include "analytics/counted_play.h"

#include <algorithm>

#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/rows/played_level.h"
#include "server/profile.h"
#include "shell/regional/edition.h"
#include "shell/regional/indian_version.h"

std::vector<CountedPlay> CountedPlay::Between(DateTime first, DateTime last) {
    std::vector<int> games = MainGame::gameID;
    if (Edition::IsIndian() && IndianVersion::instance) std::erase(games, IndianVersion::instance->gameID + 1);

    std::vector<CountedPlay> plays;
    for (const PlayedLevel& row : DatabaseHandler::instance->QueryPlayedLevels(first, last)) {
        if (std::ranges::count(games, row.gameId) > 0)
            plays.push_back({row.gameId, row.level, DateTime(row.year, row.month, row.day)});
    }
    return plays;
}

bool CountedPlay::AreReady() { return DatabaseHandler::b_update || Profile::b_Offline; }
