/*
 * Turns the server's results into rows, looks plays up in lists, and numbers or counts the stored
 * ones. CompletionOf gives conversion and search the same key, so a result without a completion
 * time still matches the row that was made from it.
 */
#include <algorithm>

#include "engine/database/database.h"
#include "records/database_handler.h"
#include "server/score_keys.h"

namespace {

/// A result that has no completion time is known by its start.
std::string CompletionOf(const Json& result) {
    const std::string completed = result["dateTimeCompleted"].AsString();
    return completed.empty() ? result["dateTimePlayed"].AsString() : completed;
}

template <class Play, class Projection>
bool Holds(const std::vector<Play>& newestFirst, int from, int to, const std::string& completion, Projection timeOf) {
    // The end is clamped first and then bounds the start, so bad bounds give an empty range and
    // not an invalid one: with 5 plays, 3 to 9 becomes 3 to 5, and 7 to 2 becomes 2 to 2. The end
    // itself is not searched, and the plays must be sorted by falling completion time.
    to = std::clamp(to, 0, static_cast<int>(newestFirst.size()));
    from = std::clamp(from, 0, to);
    return std::ranges::binary_search(newestFirst.begin() + from, newestFirst.begin() + to, completion,
                                      std::ranges::greater(), timeOf);
}

}  // namespace

Gamescore DatabaseHandler::convertJsonToGamescore(const Json& tmpResult) {
    Gamescore row = ReadScores(tmpResult);
    row.gameId = tmpResult["gameId"].AsInt();
    row.level = tmpResult["level"].AsInt();
    row.Date = tmpResult["dateTimePlayed"].AsString();
    row.completionDate = CompletionOf(tmpResult);
    // It came from the server, so it must not count as unsent.
    row.uploadStatus = 1;
    // Only a real completion time gives the day, even though completionDate may hold the start
    // instead.
    if (const auto completed = DateTime::Parse(tmpResult["dateTimeCompleted"].AsString())) {
        row.year = completed->Year();
        row.month = completed->Month();
        row.day = completed->Day();
    }
    return row;
}

bool DatabaseHandler::bSearchGamescore(const Gamescore& searchFor, const std::vector<Json>& searchAt, int min,
                                       int max) {
    return Holds(searchAt, min, max, searchFor.completionDate, CompletionOf);
}

bool DatabaseHandler::bSearchGamescore(const Json& searchFor, const std::vector<Gamescore>& searchAt, int min,
                                       int max) {
    return Holds(searchAt, min, max, CompletionOf(searchFor), &Gamescore::completionDate);
}

int DatabaseHandler::recalculateIndex(int gameID, int level, const std::string& completionDate) {
    const SqlValues play = {gameID, level, completionDate};
    // The index is the number of earlier plays of the same game and level: the first gets 0, the
    // third 2, and plays with equal times share one.
    const int index = Db().Count<Gamescore>("gameId = ? AND level = ? AND completionDate < ?", play);
    Db().Execute(R"(UPDATE Gamescore SET "index" = ? WHERE gameId = ? AND level = ? AND completionDate = ?)",
                 {index, gameID, level, completionDate});
    return index;
}

int DatabaseHandler::getCountGamescore(int endDay, int endMonth, int endYear) {
    return Db().Count<Gamescore>("NOT (year = ? AND month = ? AND day > ?)", {endYear, endMonth, endDay});
}
