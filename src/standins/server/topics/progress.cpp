// The named values that the app keeps for each game, and its summaries of scores by day, week and month.

#include "engine/storage/json.h"
#include "engine/text/date_time.h"
#include "engine/text/numbers.h"
#include "gameframework/helpers/constants.h"
#include "records/util.h"
#include "standins/server/server_router.h"
#include "standins/server/topics/topics.h"

namespace {

using Call = ServerRouter::Call;

int GameOf(const Call& call) {
    // A text that is no number becomes 0 and fails the range check with the same answer as an
    // unknown game.
    const int gameId = Numbers::ParseInt(call.request.arguments[0]).value_or(0);
    if (gameId < 1 || gameId > Constants::NUM_GAMES) throw ServerRefusal{404, "There is no such game."};
    return gameId;
}

Json StateOf(const Call& call, int gameId) {
    // What a game starts with. Stored fields are laid over it, so a user needs no rows before the
    // first write.
    Json state = Json::Object({{"showTutorial", true}, {"levelCompleted", 0}, {"levelUnlocked", 1}});
    auto row = call.store.Query("SELECT field, value FROM gameStates WHERE userId = ? AND gameId = ?",
                                call.request.userId, gameId);
    while (row.executeStep()) state.Set(row.getColumn(0).getString(), Json::Parse(row.getColumn(1).getString()));
    return state;
}

ServerReply ReadAllStates(const Call& call) {
    Json games = Json::Object();
    for (int gameId = 1; gameId <= Constants::NUM_GAMES; ++gameId) {
        games.Set(std::to_string(gameId), StateOf(call, gameId));
    }
    return ServerReply::Data(games);
}

ServerReply ReadState(const Call& call) { return ServerReply::Data(StateOf(call, GameOf(call))); }

ServerReply ReadField(const Call& call) {
    // Goes through the whole state, so that a field without a row still gives its starting value.
    return ServerReply::Data(StateOf(call, GameOf(call))[call.request.arguments[1]]);
}

/// A forgiving server never lowers a level: writes overtake each other, and a device may be behind another.
ServerReply WriteField(const Call& call) {
    const std::string& field = call.request.arguments[1];
    const Json value = call.request.JsonBody()["data"];
    // With a stored levelCompleted of 5, a late 3 is dropped and a 7 is written. Other fields take
    // any value, as do all fields on a server that doesn't forgive.
    const bool onlyRises = call.options.forgivesRepeats && (field == "levelCompleted" || field == "levelUnlocked");
    if (!onlyRises || value.AsInt() > StateOf(call, GameOf(call))[field].AsInt()) {
        // GameOf has to run here as well: without onlyRises the condition above never reaches it,
        // and a row for an unknown game would be written.
        call.store.Change("REPLACE INTO gameStates (userId, gameId, field, value) VALUES (?, ?, ?, ?)",
                          call.request.userId, GameOf(call), field, value.ToText());
    }
    // Answers with the value that now holds, which may not be the one sent.
    return ReadField(call);
}

ServerReply WriteAggregation(const Call& call) {
    Json summary = call.request.JsonBody();
    const std::optional<DateTime> start = DateTime::Parse(summary["startDate"].AsString());
    if (!start) throw ServerRefusal{400, "The start of the period is missing."};
    // The row belongs to the signed-in user, whatever userId the body gives.
    summary.Remove("userId");
    // The start is written anew in one format, as it is part of the key and is compared as text
    // when read. A second summary for the same user, granularity and start replaces the first.
    call.store.Change("REPLACE INTO aggregations (userId, granularity, start, summary) VALUES (?, ?, ?, ?)",
                      call.request.userId, summary["granularity"].AsString(), start->Format(UTC_TIME_FORMAT),
                      summary.ToText());
    return ServerReply::Data(summary);
}

ServerReply ReadAggregations(const Call& call) {
    const ServerRequest& request = call.request;
    // BETWEEN includes both ends and compares text, so the bounds must have the format in which
    // WriteAggregation stores the start.
    auto row = call.store.Query(
        "SELECT summary FROM aggregations WHERE userId = ? AND granularity = ? AND start BETWEEN ? AND ? ORDER BY "
        "start",
        request.userId, request.Field("granularity"), request.StartOfPeriod(), request.EndOfPeriod());
    Json summaries = Json::Array();
    while (row.executeStep()) summaries.Add(Json::Parse(row.getColumn(0).getString()));
    return ServerReply::Data(summaries);
}

}  // namespace

void AddProgressRoutes(ServerRouter& router) {
    // The primary keys make REPLACE overwrite. Without them, each write would add another row.
    router.store.CreateTables(
        "CREATE TABLE IF NOT EXISTS gameStates ("
        "  userId INTEGER NOT NULL REFERENCES users,"
        "  gameId INTEGER NOT NULL,"
        "  field TEXT NOT NULL,"
        "  value TEXT NOT NULL,"
        "  PRIMARY KEY (userId, gameId, field));"
        "CREATE TABLE IF NOT EXISTS aggregations ("
        "  userId INTEGER NOT NULL REFERENCES users,"
        "  granularity TEXT NOT NULL,"
        "  start TEXT NOT NULL,"
        "  summary TEXT NOT NULL,"
        "  PRIMARY KEY (userId, granularity, start))");

    using enum ServerRouter::Access;
    router.Add("GET", "/api/common/gameState", SignedIn, ReadAllStates);
    router.Add("GET", "/api/common/gameState/*", SignedIn, ReadState);
    router.Add("GET", "/api/common/gameState/*/*", SignedIn, ReadField);
    router.Add("POST", "/api/common/gameState/*/*", SignedIn, WriteField);
    router.Add("GET", "/api/common/queryGameResultAggregation", SignedIn, ReadAggregations);
    router.Add("POST", "/api/common/updateGameResultAggregation", SignedIn, WriteAggregation);
}
