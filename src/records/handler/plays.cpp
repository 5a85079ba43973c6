/*
 * Stores played levels, tracks which have been uploaded, and answers queries by level, index or
 * date. A play's completion date, as text, is its key for the upload: an acceptance that arrives
 * before the play is stored is remembered and applied when it is inserted. GameData holds the
 * number of plays per game and level, and both it and the play indexes can be rebuilt from the
 * plays.
 */
#include <algorithm>

#include "engine/core/log.h"
#include "records/behaviour/generic_behaviour_table.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/game_data.h"
#include "records/rows/gamescore.h"
#include "records/rows/played_level.h"
#include "records/util.h"

namespace {

const std::string OF_LEVEL = "gameId = ? AND level = ?";
const std::string ON_DAY = "day = ? AND month = ? AND year = ?";
// SQLite compares the three columns from left to right, so values must be bound as year, month,
// day; both ends are included.
const std::string IN_RANGE = "(year, month, day) BETWEEN (?, ?, ?) AND (?, ?, ?)";
// Has an OR outside brackets, so it needs brackets of its own before it can be joined to another
// condition. An uploaded play that still has a file name counts as unsent.
const std::string UNSENT = "uploadStatus = 0 OR (uploadStatus = 1 AND fileName IS NOT NULL)";

}  // namespace

bool DatabaseHandler::AddGameScore(Gamescore play, DateTime completionDate) {
    // The date given here replaces what `play` holds, so the text key and the three date columns
    // always describe the same moment.
    play.completionDate = completionDate.Format(UTC_TIME_FORMAT);
    play.year = completionDate.Year();
    play.month = completionDate.Month();
    play.day = completionDate.Day();
    if (!InsertGameScore(std::move(play))) return false;
    // Requested only after the play is stored; the packing itself waits until the result has been
    // shown.
    CompressHighScore(false);
    return true;
}

bool DatabaseHandler::InsertGameScore(Gamescore p) {
    // The upload may have been accepted before the play got here; without this look it would be
    // stored as unsent and sent again.
    p.uploadStatus = acceptedEarly.contains(p.completionDate) ? 1 : 0;
    return DatabaseThread::Store("The played level", [&] { Db().Insert(p); });
}

void DatabaseHandler::TakeUploadOutcome(const std::string& completionDate, int status) {
    Log::Info("           --=-=-==-=-=-=-==-=- UPLOAD STATUS SWITCHED TO {}", status);
    // Any other outcome leaves the play as it is, so an unsent one is still found by
    // QueryUploadZero.
    if (status != 1) return;
    DatabaseThread::Store("The upload's outcome", [&] {
        int marked = Db().Execute("UPDATE Gamescore SET uploadStatus = 1 WHERE completionDate = ?", {completionDate});
        // No row was marked, so the play isn't stored yet and InsertGameScore has to learn of the
        // acceptance. Should Store run this twice, the repeated insert does no harm, as only
        // `contains` is asked.
        if (marked == 0) acceptedEarly.insert(completionDate);
    });
}

std::optional<GameData> DatabaseHandler::QueryGameDataCommand(int gameID, int level) {
    return Db().First<GameData>(OF_LEVEL, {gameID, level});
}

void DatabaseHandler::AddGameData(int t_lastindex, int t_gameId, int t_level) {
    // Both steps share one transaction, so a failed insert can't leave the level without its
    // count.
    DatabaseThread::Store("The count of plays", [&] {
        Db().Delete<GameData>(OF_LEVEL, {t_gameId, t_level});
        InsertGameData({t_lastindex, t_gameId, t_level});
    });
}

void DatabaseHandler::InsertGameData(const GameData& p) { Db().Insert(p); }

void DatabaseHandler::AddGameDataInstantly(int t_lastindex, int t_gameId, int t_level) {
    Db().Replace(GameData{t_lastindex, t_gameId, t_level}, OF_LEVEL + " AND lastindex <= ?",
                 {t_gameId, t_level, t_lastindex});
}

void DatabaseHandler::NumberPlays(int gameID) {
    Db().Transaction([&] {
        // Numbers each level's plays from 0 in the order of their completion dates. IS NOT, unlike
        // <>, also matches an index that is NULL, and it passes over rows that are already right.
        Db().Execute(R"(UPDATE Gamescore SET "index" = number
            FROM (SELECT rowid AS play, row_number() OVER (PARTITION BY level ORDER BY completionDate) - 1 AS number
                  FROM Gamescore WHERE gameId = ?)
            WHERE Gamescore.rowid = play AND "index" IS NOT number)",
                     {gameID});
        // The counts are rebuilt from the plays: three plays have the indexes 0, 1 and 2 and give
        // a `lastindex` of 3, the index after the last one. A level without plays gets no row.
        Db().Delete<GameData>("gameId = ?", {gameID});
        Db().Execute(R"(INSERT INTO GameData (lastindex, gameId, level)
            SELECT count(*), gameId, level FROM Gamescore WHERE gameId = ? GROUP BY level)",
                     {gameID});
    });
}

// SQLite leaves `user_version` to the application and keeps it in the database itself, so the mark
// goes along into snapshots and archives. It is 0 in a new database, which reads as false.
bool DatabaseHandler::AwaitsAllPlays() { return Db().Scalar("PRAGMA user_version").As<int>() == 1; }

void DatabaseHandler::AwaitAllPlays(bool awaited) {
    DatabaseThread::Store("Whether older plays are to come",
                          [&] { Db().Execute(awaited ? "PRAGMA user_version = 1" : "PRAGMA user_version = 0"); });
}

std::vector<Gamescore> DatabaseHandler::QueryGameScoreCommand(int gameID, int level, int startindex, int endindex) {
    // Both ends count: 5 to 9 gives up to five plays. "index" is an SQL keyword and needs its
    // quotes.
    return Db().Select<Gamescore>(OF_LEVEL + R"( AND "index" BETWEEN ? AND ?)", {gameID, level, startindex, endindex});
}

std::vector<Gamescore> DatabaseHandler::QueryCommand(int gameID, int level, int day, int month, int year) {
    return Db().Select<Gamescore>(OF_LEVEL + " AND " + ON_DAY, {gameID, level, day, month, year});
}

std::vector<Gamescore> DatabaseHandler::QueryCommandAllLevels(int gameID, int day, int month, int year) {
    return Db().Select<Gamescore>("gameId = ? AND " + ON_DAY, {gameID, day, month, year});
}

std::vector<Gamescore> DatabaseHandler::QueryCommandAllLevels(int gameID, DateTime startDate, DateTime endDate) {
    return Db().Select<Gamescore>(
        "gameId = ? AND " + IN_RANGE,
        {gameID, startDate.Year(), startDate.Month(), startDate.Day(), endDate.Year(), endDate.Month(), endDate.Day()});
}

std::vector<Gamescore> DatabaseHandler::QueryCommandAllGamesAndLevels(int day, int month, int year) {
    return Db().Select<Gamescore>(ON_DAY, {day, month, year});
}

std::optional<std::vector<Gamescore>> DatabaseHandler::QueryCommandRange(int gameID, int startingDay, int endingDay,
                                                                         int startingMonth, int endingMonth,
                                                                         int startingYear, int endingYear) {
    // The tuples compare year, then month, then day. A reversed range gives no value at all, which
    // callers can tell from an empty list for a range without plays.
    if (std::tie(endingYear, endingMonth, endingDay) < std::tie(startingYear, startingMonth, startingDay)) {
        Log::Info("Starting Date is later than Ending Date");
        return std::nullopt;
    }
    return Db().Select<Gamescore>("gameId = ? AND " + IN_RANGE, {gameID, startingYear, startingMonth, startingDay,
                                                                 endingYear, endingMonth, endingDay});
}

std::vector<Gamescore> DatabaseHandler::QueryCommandRange(int startingDay, int endingDay, int startingMonth,
                                                          int endingMonth, int startingYear, int endingYear) {
    return Db().Select<Gamescore>(IN_RANGE + " ORDER BY Date DESC",
                                  {startingYear, startingMonth, startingDay, endingYear, endingMonth, endingDay});
}

std::vector<PlayedLevel> DatabaseHandler::QueryPlayedLevels(DateTime startDate, DateTime endDate) {
    return Db().Select<PlayedLevel>(IN_RANGE, {startDate.Year(), startDate.Month(), startDate.Day(), endDate.Year(),
                                               endDate.Month(), endDate.Day()});
}

bool DatabaseHandler::checkMonth(int startingDay, int endingDay, int startingMonth, int endingMonth, int xMonth,
                                 int xDay) {
    const std::pair day(xMonth, xDay);
    // Compares month first and then day, without a year. The start must therefore not come after
    // the end within the year: a range from December 20 to January 10 matches no day.
    return std::pair(startingMonth, startingDay) <= day && day <= std::pair(endingMonth, endingDay);
}

bool DatabaseHandler::QueryEntry(const Gamescore& tmp) {
    auto scoresOf = [](const Gamescore& play) {
        return std::tie(play.difficultyScore, play.eegScore, play.gameScore, play.behaviourAttentionScore,
                        play.behaviourMemoryScore, play.behaviourSpatialScore, play.behaviourDecisionScore,
                        play.behaviourMultiTaskScore);
    };
    // A play counts as present if one of the same game, level and day has all eight scores equal.
    // The completion time is not compared, so two plays with equal scores on one day are taken for
    // the same.
    return std::ranges::count(QueryCommand(tmp.gameId, tmp.level, tmp.day, tmp.month, tmp.year), scoresOf(tmp),
                              scoresOf) > 0;
}

std::optional<Gamescore> DatabaseHandler::QueryPlay(const std::string& completionDate) {
    return Db().First<Gamescore>("completionDate = ?", {completionDate});
}

std::vector<Gamescore> DatabaseHandler::QueryUploadZero() { return Db().Select<Gamescore>(UNSENT); }

// Uses the same condition as QueryUploadZero, so that the number agrees with the list.
int DatabaseHandler::returnNotUploadedNumber() { return Db().Count<Gamescore>(UNSENT); }

int DatabaseHandler::returnNumberOfGamesPlayed() { return Db().Count<Gamescore>(); }

std::optional<Json> DatabaseHandler::QueryBehaviourTracking(int gameID, const std::string& completedDate) {
    const GenericBehaviourTable* table = GenericBehaviourTable::getDBTable(gameID);
    // A game without a behaviour table gives no value rather than an error.
    return table ? table->QueryBehaviourTable(completedDate) : std::nullopt;
}
