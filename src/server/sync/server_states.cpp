/*
 * Keeps the device's copy of what the server holds for each game, and finds by it which levels and
 * statistics are still unsent. TakeServerStates replaces the whole copy and offers the server's
 * bests to the device's own, while NoteServerState changes a single field. The two queries at the
 * end read all local rows and drop those that the copy already covers. Fields of statistics must
 * be named by ServerFieldOf both when read and when looked up, or nothing would match.
 */
#include <algorithm>

#include "engine/database/database.h"
#include "engine/storage/json.h"
#include "engine/text/numbers.h"
#include "gameframework/helpers/constants.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/gamestats_class.h"
#include "records/rows/server_game_state.h"

namespace {

constexpr std::string_view OF_FIELD = "gameId = ? AND field = ?";

}  // namespace

// Level 3 of a statistic named "x" gives "l_3_x".
std::string DatabaseHandler::ServerFieldOf(int level, const std::string& statisticName) {
    return fmt::format("l_{}_{}", level, statisticName);
}

void DatabaseHandler::TakeServerStates(const Json& states) {
    DatabaseThread::Store("The server's states", [&] {
        std::vector<ServerGameState> held;
        for (const auto& [key, state] : states.Members()) {
            const int gameId = Numbers::ParseInt(key).value_or(0);
            for (const auto& [field, value] : state.Members()) {
                if (value.IsNumber()) held.push_back({gameId, field, value.AsInt()});
            }
        }
        // The lists are equal only if their order is too. A mere difference in order costs a
        // rewrite, not data.
        if (held == Db().Select<ServerGameState>()) return;
        for (const auto& [key, state] : states.Members()) TakeStatistics(Numbers::ParseInt(key).value_or(0), state);
        Db().Delete<ServerGameState>();
        Db().InsertAll(held);
    });
}

void DatabaseHandler::TakeStatistics(int gameId, const Json& state) {
    for (int position : {0, 1}) {
        const std::string name = NameOf(MainGame::GetStatisticName(gameId, position));
        for (int level = 1; level <= Constants::MAX_LEVEL; ++level) {
            const Json& best = state[ServerFieldOf(level, name)];
            if (best.IsNumber()) OfferStatistic({gameId, level, name, best.AsInt()});
        }
    }
}

void DatabaseHandler::NoteServerState(int gameId, const std::string& field, int value) {
    // Nothing is written when the copy already reads as this value.
    if (QueryServerState(gameId, field) == value) return;
    DatabaseThread::Store("The server's state",
                          [&] { Db().Replace(ServerGameState{gameId, field, value}, OF_FIELD, {gameId, field}); });
}

int DatabaseHandler::QueryServerState(int gameId, const std::string& field) {
    return Db().First<ServerGameState>(OF_FIELD, {gameId, field}).value_or(ServerGameState()).value;
}

std::vector<GamestatsClass> DatabaseHandler::QueryUnsentLevels() {
    std::vector<GamestatsClass> games = Db().Select<GamestatsClass>();
    std::erase_if(games, [&](const GamestatsClass& game) {
        const int unlocked = std::max(QueryServerState(game.gameId, "levelUnlocked"), 1);
        // An unlocked level implies that those below it are completed. If the server has 4
        // unlocked and 2 completed, 3 count as completed, so a device at 4 and 3 has nothing to
        // send, while one at level 5 has.
        const int completed = std::max(QueryServerState(game.gameId, "levelCompleted"), unlocked - 1);
        return game.level <= unlocked && game.levelCompleted <= completed;
    });
    return games;
}

std::vector<GameBestStatistic> DatabaseHandler::QueryUnsentStatistics() {
    std::vector<GameBestStatistic> bests = Db().Select<GameBestStatistic>();
    std::erase_if(bests, [&](const GameBestStatistic& best) {
        // A best equal to the server's counts as sent, so only a higher one remains.
        return best.statisticData <= QueryServerState(best.gameId, ServerFieldOf(best.level, best.statisticName));
    });
    return bests;
}
