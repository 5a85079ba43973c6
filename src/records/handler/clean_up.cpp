/*
 * Deletes old plays and the daily, weekly and monthly scores by date, or all of them at once.
 * Ranges include both ends. Single plays are removed only if they are uploaded, have no file name
 * left and are no longer needed for the averages.
 */
#include <fmt/core.h>

#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/daily_game_score.h"
#include "records/rows/game_data.h"
#include "records/rows/gamescore.h"
#include "records/rows/monthly_game_score.h"
#include "records/rows/weekly_game_score.h"

namespace {

// Takes the days from `day` to the end of the first month and from the 1st to `day` of the second:
// with 15, March and April, that is March 15 to 31 and April 1 to 15. `onlyIf` is joined by AND,
// so a condition containing OR needs its own brackets; the default "1" is true for every row.
template <class Row>
void DeleteOneMonth(int startYear, int startMonth, int year, int month, int day, const std::string& onlyIf = "1") {
    DatabaseThread::_connection.Delete<Row>(
        onlyIf +
            " AND year BETWEEN ? AND ? AND (month = ? AND day BETWEEN ? AND 31 OR month = ? AND day BETWEEN 1 AND ?)",
        {startYear, year, startMonth, day, month, day});
}

}  // namespace

void DatabaseHandler::ClearDatabase() {
    // One transaction, so that a failure can't leave the counts in GameData without their plays or
    // the other way round.
    Db().Transaction([] {
        Db().Delete<Gamescore>();
        Db().Delete<DailyGameScore>();
        Db().Delete<GameData>();
        Db().Delete<MonthlyGameScore>();
        Db().Delete<WeeklyGameScore>();
    });
}

void DatabaseHandler::ClearGameScoreQuery(int startYear, int startMonth, int year, int month, int day) {
    // With a `lastindex` of 30, and were AVERAGED 10, the plays from index 20 on are kept. A play
    // without a GameData row compares with NULL, which stays NULL under NOT, so it is kept too.
    const std::string isAveraged = fmt::format(R"("index" >= (SELECT lastindex - {} FROM GameData
        WHERE GameData.gameId = Gamescore.gameId AND GameData.level = Gamescore.level))",
                                               Gamescore::AVERAGED);
    DeleteOneMonth<Gamescore>(startYear, startMonth, year, month, day,
                              "uploadStatus = 1 AND fileName IS NULL AND NOT " + isAveraged);
}

void DatabaseHandler::ClearDailyQueryEntry(int startYear, int startMonth, int year, int month, int day) {
    DeleteOneMonth<DailyGameScore>(startYear, startMonth, year, month, day);
}

void DatabaseHandler::ClearDailyComponentScore(int startDay, int startMonth, int startYear, int endDay, int endMonth,
                                               int endYear) {
    // Row values compare from left to right, so the year must come first; the arguments arrive day
    // first and are reordered here.
    Db().Delete<DailyGameScore>("(year, month, day) BETWEEN (?, ?, ?) AND (?, ?, ?)",
                                {startYear, startMonth, startDay, endYear, endMonth, endDay});
}

void DatabaseHandler::ClearWeeklyComponentScore(int startDay, int startMonth, int startYear, int endDay, int endMonth,
                                                int endYear) {
    // Only the first day of a week counts: a week that begins before the range and reaches into it
    // stays.
    Db().Delete<WeeklyGameScore>("(start_year, start_month, start_day) BETWEEN (?, ?, ?) AND (?, ?, ?)",
                                 {startYear, startMonth, startDay, endYear, endMonth, endDay});
}

void DatabaseHandler::ClearMonthlyComponentScore(int startMonth, int startYear, int endMonth, int endYear) {
    Db().Delete<MonthlyGameScore>("(year, month) BETWEEN (?, ?) AND (?, ?)",
                                  {startYear, startMonth, endYear, endMonth});
}
