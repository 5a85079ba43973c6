/*
 * Asks the server for scores, play times and analysis data and leaves the answers in fields of the
 * profile, to be read once the routine has ended. Typically a query builds its path with
 * WithQuery, sends it as an ApiCall, waits, and reads the result through DataOf. The senders take
 * the call by value, yet its reply shows up in the caller's `query`, because copies share it. The
 * result fields are shared as well, so read one answer before starting another query of the same
 * kind.
 */
#include <algorithm>

#include "engine/core/log.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/score_keys.h"

namespace {

constexpr size_t LEAST_HIGH_SCORE_ROWS = 25;

/// The path with a query of the `always` pairs and of those `optional` ones that have a value.
std::string WithQuery(const std::string& api, Request::Fields always, const Request::Fields& optional) {
    // An empty value among the `always` pairs is still sent. With sort "" and order "desc" as
    // optional pairs, just order=desc is added.
    std::ranges::copy_if(optional, std::back_inserter(always), [](const auto& pair) { return !pair.second.empty(); });
    return api + Profile::SetQueryString(always);
}

Request::Fields Period(const std::string& startDate, const std::string& endDate) {
    return {{"startDate", startDate}, {"endDate", endDate}};
}

/// The "data" of the reply; null after a failure.
Json DataOf(const ApiCall& call) { return call.Reply().Failed() ? Json() : ReplyJson(call.Reply())["data"]; }

// Reads one score per level, with keys counted up from `firstKey`: from 1, the first element comes
// from "1" and the second from "2". A level that reads as null is marked by a multi-task score of
// -1.
Profile::LevelScores LevelScoresOf(const Json& game, int firstKey) {
    Profile::LevelScores levels;
    for (int key = firstKey; Gamescore& level : levels) {
        const Json& scores = game[std::to_string(key++)];
        level = scores.IsNull() ? Gamescore{.behaviourMultiTaskScore = -1} : ReadScores(scores);
    }
    return levels;
}

}  // namespace

// Parses nothing: ReadReplyText leaves the raw text in tmpjsonGame. The strings are taken by value
// because the routine goes on after its caller has returned.
Routine Profile::QueryAllResults(int max, int offset, std::string sort, std::string order, std::string startDate,
                                 std::string endDate) {
    co_await NextFrame();
    const std::string api =
        WithQuery(API_QUERYRESULT, {{"max", std::to_string(max)}, {"offset", std::to_string(offset)}},
                  {{"sort", sort}, {"order", order}, {"startDate", startDate}, {"endDate", endDate}});
    Run reading = StartRoutine(ReadReplyText(api));
    co_await reading;
}

// Loads one page of a game's plays. Afterwards tmpQueryscore holds the last play of the page, and
// tmpHighScore holds the whole page if `b_add` is set, or nothing if not.
Routine Profile::QueryResult(int gameID, int max, int offset, std::string sort, std::string order,
                             std::string startDate, std::string endDate, int level, bool b_add) {
    co_await NextFrame();
    tmpQueryscore.reset();
    const Request::Fields page = {
        {"gameId", std::to_string(gameID)}, {"max", std::to_string(max)}, {"offset", std::to_string(offset)}};
    // A level of 0 or below becomes an empty value, which WithQuery drops, so the query names no
    // level.
    const Request::Fields filters = {{"level", level > 0 ? std::to_string(level) : ""},
                                     {"sort", sort},
                                     {"order", order},
                                     {"startDate", startDate},
                                     {"endDate", endDate}};
    const ApiCall query(WithQuery(API_QUERYRESULT, page, filters));
    Run sending = StartRoutine(SendOrForceLogout(query));
    co_await sending;
    const Json results = DataOf(query);
    // Without a list in the reply, tmpHighScore keeps the earlier page, while tmpQueryscore is
    // already empty.
    if (!results.IsArray()) co_return;

    tmpHighScore.clear();
    for (const Json& result : results.Items()) {
        tmpQueryscore = DatabaseHandler::convertJsonToGamescore(result);
        if (b_add) tmpHighScore.push_back(*tmpQueryscore);
    }
}

// If the ping fails the query isn't sent and DataOf gives null, but the rows are still made, at
// least 25 of them.
Routine Profile::GetHighestScoreAllGames(int offset) {
    allHighScores.clear();
    Run step = Ping();
    co_await step;
    const ApiCall query(API_QUERYHIGHESTSCORE);
    if (ServerWasReached()) step = StartRoutine(SendOrForceLogout(query));
    co_await step;

    const Json games = DataOf(query);
    allHighScores.resize(std::max(LEAST_HIGH_SCORE_ROWS, MainGame::gameID.size()));
    // `offset` is the first key for games and levels alike. With 1, row 0 reads game "1" and its
    // levels from "1" on, and row 24 reads game "25".
    for (int key = offset; LevelScores& row : allHighScores) row = LevelScoresOf(games[std::to_string(key++)], offset);
}

Routine Profile::GetHighestScore(int gameID, std::string startDate, std::string endDate) {
    const ApiCall query(
        WithQuery(API_QUERYHIGHESTSCORE, {{"gameId", std::to_string(gameID)}}, Period(startDate, endDate)));
    Run sending = StartRoutine(SendOrForceLogout(query));
    co_await sending;
    // After a failure highestscore keeps its former values, which may be another game's.
    if (query.Reply().Failed()) co_return;

    Log::Warning("Check: {}", Excerpt(query.Reply()));
    const Json levels = DataOf(query);
    for (int level = 1; Gamescore& best : highestscore) best = ReadScores(levels[std::to_string(level++)], -1);
}

// latestscore has no value during the query and after a failure. An answer without scores gives an
// empty list instead.
Routine Profile::GetLatestScore(int gameID, int level, int max, std::string type, std::string startDate,
                                std::string endDate) {
    latestscore.reset();
    const Request::Fields wanted = {{"gameId", std::to_string(gameID)},
                                    {"max", std::to_string(max)},
                                    {"level", std::to_string(level)},
                                    {"type", type}};
    const ApiCall query(WithQuery(API_QUERYLATESTSCORE, wanted, Period(startDate, endDate)));
    Run sending = StartRoutine(SendOrForceLogout(query));
    co_await sending;
    if (query.Reply().Failed()) co_return;

    const Json scores = DataOf(query);
    latestscore.emplace();
    for (const Json& entry : scores.Items()) latestscore->push_back(entry["score"].AsInt());
}

Routine Profile::GetTimeplayed(int gameID, std::string startDate, std::string endDate) {
    timeplayed = 0;
    const ApiCall query(
        WithQuery(API_QUERYTIMEPLAYED, {{"gameId", std::to_string(gameID)}}, Period(startDate, endDate)));
    Run ping = Ping();
    co_await ping;
    if (ServerWasReached()) {
        Request reply = Send(query);
        co_await reply;
    }
    // Also after a failure: meanwhile the query for another game may have left its answer here.
    timeplayed = static_cast<int>(DataOf(query).AsInt64() / 1000);
}

Routine Profile::GetTimePlayedAllGames() {
    timeplayed = 0;
    Run reading = StartRoutine(ReadReplyText(API_QUERYTIMEPLAYED + SetQueryString({})));
    co_await reading;
}

// The new list replaces the old one whole, after a good reply, so a failure leaves the earlier
// scores. For a granularity other than day, week or month the result is dropped.
Routine Profile::GetAnalysisScore(std::string granularity, std::string startDate, std::string endDate) {
    const ApiCall query(WithQuery(API_QUERYANALYSISDATA, {{"granularity", granularity}}, Period(startDate, endDate)));
    Run sending = StartRoutine(SendOrForceLogout(query));
    co_await sending;
    if (query.Reply().Failed()) co_return;

    const Json periods = DataOf(query);
    std::vector<Gamescore> scores;
    for (const Json& period : periods.Items()) {
        scores.push_back(ReadScores(period));
        scores.back().Date = period["startDate"].AsString();
    }
    if (granularity == "day") lastDailyScore = scores;
    if (granularity == "week") lastWeeklyScore = scores;
    if (granularity == "month") lastMonthlyScore = scores;
}

Routine Profile::UpdateAnalysisScore(std::string granularity, float attention, float memory, float spatial,
                                     float decision, float multiTask, std::string startDate, std::string endDate) {
    // Doubled braces are literal ones to fmt. The strings pass through Json to get their quotes
    // and escapes, as the format puts none round them.
    const std::string body = fmt::format(
        R"({{ "granularity": {},"startDate": {},"endDate": {},"behaviourAttentionScore": {},)"
        R"("behaviourMemoryScore": {},"behaviourSpatialScore": {},"behaviourDecisionScore": {},)"
        R"("behaviourMultiTaskScore": {},"userId": {}}})",
        Json(granularity).ToText(), Json(startDate).ToText(), Json(endDate).ToText(), Json(attention).ToText(),
        Json(memory).ToText(), Json(spatial).ToText(), Json(decision).ToText(), Json(multiTask).ToText(), userId);
    const ApiCall write(API_UPDATEANALYSISDATA, body);
    Run sending = StartRoutine(SendWhileReachable(write));
    co_await sending;
    if (write.Reply().Failed()) Log::Info("UPDATE GAME STATE TO ONLINE FAILED");
    Log::Info("{} Uploaded", Excerpt(write.Reply()));
}

void Profile::UpdateAnalyicsData(const std::string& granularity, int attention, int memory, int spatial, int decision,
                                 int multiTask, const std::string& startDate, const std::string& endDate) {
    StartRoutine(UpdateAnalysisScore(granularity, static_cast<float>(attention), static_cast<float>(memory),
                                     static_cast<float>(spatial), static_cast<float>(decision),
                                     static_cast<float>(multiTask), startDate, endDate));
}
