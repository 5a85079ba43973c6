// The results of played levels and all that is asked about them.

#include <fmt/core.h>

#include <algorithm>

#include "engine/text/date_time.h"
#include "records/util.h"
#include "server/score_keys.h"
#include "standins/server/server_router.h"
#include "standins/server/topics/topics.h"

namespace {

using Call = ServerRouter::Call;

constexpr int64_t USUAL_PAGE = 50;
constexpr int64_t LARGEST_PAGE = 1000;

std::optional<DateTime> TimeOf(const Json& text) { return DateTime::Parse(text.AsString()); }

/// A play is known by its user, game and completion time.
std::optional<int64_t> KnownPlay(const Call& call, int gameId, const std::string& completed) {
    // Without `forgivesRepeats` the same play sent twice makes two rows, and the table is then
    // created without its UNIQUE constraint too.
    if (!call.options.forgivesRepeats) return std::nullopt;
    auto known = call.store.Query("SELECT id FROM results WHERE userId = ? AND gameId = ? AND completed = ?",
                                  call.request.userId, gameId, completed);
    if (!known.executeStep()) return std::nullopt;
    return known.getColumn(0).getInt64();
}

ServerReply Upload(const Call& call) {
    const Json record = call.request.JsonBody();
    const std::optional<DateTime> start = TimeOf(record["dateTimePlayed"]);
    const std::optional<DateTime> end = TimeOf(record["dateTimeCompleted"]);
    // A play without a completion time is accepted, one without a readable start is not.
    // `completed` then takes the start, which makes the duration 0.
    if (!record["gameId"].IsInteger() || !start) throw ServerRefusal{400, "The game or the time of play is missing."};

    const int gameId = record["gameId"].AsInt();
    // This text is both looked up and stored, so the two uses must share one format or a repeat
    // would not be found.
    const std::string completed = end.value_or(*start).Format(UTC_TIME_FORMAT);
    const std::optional<int64_t> known = KnownPlay(call, gameId, completed);
    // A repeat is answered with the id of the first upload, and the row keeps its first level,
    // times and record. An end before the start counts as 0 milliseconds, so that it can't lessen
    // the sums in `TimePlayed`.
    const int64_t id =
        known ? *known
              : call.store.Insert(
                    "INSERT INTO results (userId, gameId, level, played, completed, milliseconds, record) "
                    "VALUES (?, ?, ?, ?, ?, ?, ?)",
                    call.request.userId, gameId, record["level"].AsInt(), start->Format(UTC_TIME_FORMAT), completed,
                    std::max<int64_t>((end.value_or(*start) - *start).milliseconds, 0), record.ToText());

    // The session may get through later than its result.
    if (const int64_t session = record["mentalStateSession"].AsInt64(); session > 0) {
        // This also runs for a known play, which is how a session that arrives with a repeat still
        // gets into the stored record. A session of 0 or less leaves the record as it is.
        call.store.Change("UPDATE results SET record = json_set(record, '$.mentalStateSession', ?) WHERE id = ?",
                          session, id);
    }
    return ServerReply::Ok(Json::Object({{"id", id}}));
}

/// Over the user's results that fit the request's game, level and period of play. `rest` follows the condition.
SQLite::Statement Select(const Call& call, const std::string& columns, const std::string& rest = "") {
    // A field that is missing becomes 0, and `0 IN (0, gameId)` holds for every row, while 7 lets
    // through the rows of game 7 alone. `played` is text, so BETWEEN needs bounds in the same
    // format, one that sorts by time. `columns` and `rest` become part of the statement itself:
    // build them from constants and numbers, not from the request's own text.
    const ServerRequest& request = call.request;
    return call.store.Query("SELECT " + columns +
                                " FROM results WHERE userId = ?1 AND ?2 IN (0, gameId) AND ?3 IN (0, level)"
                                " AND played BETWEEN ?4 AND ?5 " +
                                rest,
                            request.userId, request.NumberField("gameId", 0), request.NumberField("level", 0),
                            request.StartOfPeriod(), request.EndOfPeriod());
}

int64_t PageSize(const ServerRequest& request) {
    // No `max` gives 50, 5000 gives 1000 and -3 gives 0, an empty page. The lower bound matters
    // because SQLite takes a negative LIMIT as no limit.
    return std::clamp<int64_t>(request.NumberField("max", USUAL_PAGE), 0, LARGEST_PAGE);
}

ServerReply History(const Call& call) {
    const int64_t max = PageSize(call.request);
    const int64_t offset = std::max<int64_t>(call.request.NumberField("offset", 0), 0);
    // Plays may share a time, so the id settles their order; otherwise a play could show up on two
    // pages or on none.
    const std::string page = fmt::format("ORDER BY {0} {1}, id {1} LIMIT {2} OFFSET {3}",
                                         call.request.Field("sort") == "dateTimeCompleted" ? "completed" : "played",
                                         call.request.Field("order") == "desc" ? "DESC" : "ASC", max, offset);
    Json results = Json::Array();
    for (auto row = Select(call, "id, record", page); row.executeStep();) {
        results.Add(Json::Parse(row.getColumn(1).getString()).value().Set("id", row.getColumn(0).getInt64()));
    }
    // This counts the plays on all pages, as neither LIMIT nor OFFSET is passed. `count(*)` gives
    // a row even when nothing fits, so the step needs no check.
    auto total = Select(call, "count(*)");
    total.executeStep();
    return ServerReply::Ok(
        Json::Object({{"max", max}, {"offset", offset}, {"total", total.getColumn(0).getInt64()}, {"data", results}}));
}

// A score that the record lacks comes out as NULL. In the sum of the skills one NULL makes the
// whole sum NULL, which SQLite puts last in descending order.
std::string ScoreColumn(const ScoreKey& key) { return fmt::format("json_extract(record, '$.{}')", key.name); }

/// What is told of all games stands under their ids; of one game, by itself.
ServerReply ByGame(const Call& call, const Json& games, const Json& ofUnplayedGame) {
    const std::string game = std::to_string(call.request.NumberField("gameId", 0));
    // The fallback is what a game without plays has to show: an empty object for scores, 0 for
    // time.
    return ServerReply::Data(game == "0" ? games : games.Has(game) ? games[game] : ofUnplayedGame);
}

/// Each score's best for each level. Those of the skills are all of one play, the one with the highest sum, or their
/// mean would be a score that no play has reached.
ServerReply HighestScores(const Call& call) {
    // The window gives one row per play, with the same values throughout a game and level, and
    // DISTINCT folds these into one.
    std::string columns = "DISTINCT gameId, level";
    // Starting from 0 lets each skill be appended in the same way. With two skills, plays of 80
    // and 60 and of 70 and 90 have the sums 140 and 160, so 70 and 90 are told and not 80 and 90.
    std::string skills = "0";
    for (const ScoreKey& key : SCORE_KEYS) {
        columns += fmt::format(", {}({}) OVER plays", key.isOfSkill ? "first_value" : "max", ScoreColumn(key));
        if (key.isOfSkill) skills += " + " + ScoreColumn(key);
    }
    // The frame has to span the whole partition. By default it would end at the current row, `max`
    // would grow from row to row, and DISTINCT would leave several rows for a level.
    const std::string plays = "WINDOW plays AS (PARTITION BY gameId, level ORDER BY " + skills +
                              " DESC ROWS BETWEEN UNBOUNDED PRECEDING AND UNBOUNDED FOLLOWING)";
    Json games = Json::Object();
    for (auto row = Select(call, columns, plays); row.executeStep();) {
        Json bests = Json::Object();
        // Columns 0 and 1 are the game and the level; the scores follow in the order of
        // `SCORE_KEYS`, as the loop above appended them.
        for (int column = 2; const ScoreKey& key : SCORE_KEYS) bests.Set(key.name, row.getColumn(column++).getDouble());
        const std::string game = row.getColumn(0).getString();
        // Each row adds one level to those already gathered for its game.
        games.Set(game, Json(games[game]).Set(row.getColumn(1).getString(), bests));
    }
    return ByGame(call, games, Json::Object());
}

/// The type is the key of a score.
ServerReply LatestScores(const Call& call) {
    // The column is built from the key found here, so a type that is not in `SCORE_KEYS` never
    // reaches the statement.
    const ScoreKey* key = std::ranges::find(SCORE_KEYS, call.request.Field("type"), &ScoreKey::name);
    if (key == std::end(SCORE_KEYS)) throw ServerRefusal{400, "There is no such type of score."};
    Json scores = Json::Array();
    const std::string latest = fmt::format("ORDER BY completed DESC LIMIT {}", PageSize(call.request));
    for (auto row = Select(call, ScoreColumn(*key), latest); row.executeStep();) {
        scores.Add(Json::Object({{"score", row.getColumn(0).getDouble()}}));
    }
    return ServerReply::Data(scores);
}

/// In milliseconds.
ServerReply TimePlayed(const Call& call) {
    Json games = Json::Object();
    for (auto row = Select(call, "gameId, sum(milliseconds)", "GROUP BY gameId"); row.executeStep();) {
        games.Set(row.getColumn(0).getString(), row.getColumn(1).getInt64());
    }
    return ByGame(call, games, 0);
}

}  // namespace

void AddResultRoutes(ServerRouter& router) {
    // IF NOT EXISTS leaves an existing table alone, so a change of `forgivesRepeats` does not add
    // or remove the constraint there. The index fits `Select`, which asks for one user and a range
    // of `played`.
    const std::string statement = fmt::format(
        "CREATE TABLE IF NOT EXISTS results ("
        "  id INTEGER PRIMARY KEY AUTOINCREMENT,"
        "  userId INTEGER NOT NULL REFERENCES users,"
        "  gameId INTEGER NOT NULL,"
        "  level INTEGER NOT NULL,"
        "  played TEXT NOT NULL,"
        "  completed TEXT NOT NULL,"
        "  milliseconds INTEGER NOT NULL,"
        "  record TEXT NOT NULL{});"
        "CREATE INDEX IF NOT EXISTS resultsByStart ON results (userId, played)",
        router.options.forgivesRepeats ? ", UNIQUE (userId, gameId, completed)" : "");
    router.store.CreateTables(statement.c_str());

    using enum ServerRouter::Access;
    router.Add("POST", "/api/common/uploadGameResult", SignedIn, Upload);
    router.Add("GET", "/api/common/queryGameResults", SignedIn, History);
    router.Add("GET", "/api/common/queryHighestScore", SignedIn, HighestScores);
    router.Add("GET", "/api/common/queryLatestScores", SignedIn, LatestScores);
    router.Add("GET", "/api/common/queryTimePlayed", SignedIn, TimePlayed);
}
