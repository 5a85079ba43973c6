/*
 * Fetches a level's latest plays by counting back from the index in its counter row, and gives
 * none while there is no database handler.
 */
#include "analytics/recent_plays.h"

#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/rows/game_data.h"

std::vector<Gamescore> RecentPlays::Of(int gameID, int level) {
    auto records = DatabaseHandler::instance;
    if (!records) return {};
    auto counter = records->QueryGameDataCommand(gameID, level);
    // Without a counter the range ends at index 0.
    int next = counter ? counter->lastindex : 1;
    auto plays = records->QueryGameScoreCommand(gameID, level, next - COUNT, next - 1);
    if (std::ssize(plays) > COUNT) plays.resize(COUNT);
    return plays;
}

bool RecentPlays::AreLoaded() {
    return DatabaseHandler::b_update && MainGame::instance && MainGame::instance->b_updatedData;
}
