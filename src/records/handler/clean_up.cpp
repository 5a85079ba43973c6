#include "engine/core/log.h"
#include "engine/storage/preferences.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/daily_game_score.h"
#include "records/rows/game_data.h"
#include "records/rows/gamescore.h"
#include "records/rows/monthly_game_score.h"
#include "records/rows/weekly_game_score.h"
#include "records/util.h"
#include "server/profile.h"

namespace {

constexpr int DAILY_SCORE_DAYS = 32;
constexpr int WEEKLY_SCORE_DAYS = 84;
constexpr int MONTHLY_SCORE_DAYS = 365;

bool PlaysAreDue(DateTime since, DateTime now) {
    return since.Year() < now.Year() && since.Month() < now.Month() &&
           (since.Month() + 1 < now.Month() || since.Day() < now.Day());
}

// Any one part of the date is enough.
bool MonthHasPassed(DateTime limit, DateTime now) { return now.Month() > limit.Month() || now.Year() > limit.Year(); }
bool DayHasCome(DateTime limit, DateTime now) { return now.Day() >= limit.Day() || MonthHasPassed(limit, now); }

template <class Row>
void DeleteOneMonth(int startYear, int startMonth, int year, int month, int day, const std::string& onlyIf = "1") {
    DatabaseThread::_connection.Delete<Row>(
        onlyIf +
            " AND year BETWEEN ? AND ? AND (month = ? AND day BETWEEN ? AND 31 OR month = ? AND day BETWEEN 1 AND ?)",
        {startYear, year, startMonth, day, month, day});
}

}  // namespace

Routine DatabaseHandler::ClearUpDatabase() {
    ClearOldPlays();
    co_await NextFrame();
    ClearOldAggregates();
    CompressHighScore(true);
}

void DatabaseHandler::ClearOldPlays() {
    const std::string preferenceKey = Profile::instance->username->m_Data + "DatabaseTime";
    const DateTime now = DateTime::UtcNow();
    const std::optional<DateTime> stored = DateTime::Parse(Preferences::GetString(preferenceKey));
    if (!stored) {
        Preferences::SetString(preferenceKey, now.Format(UTC_TIME_FORMAT));
        return;
    }
    const DateTime since = stored->ToLocal();
    if (!PlaysAreDue(since, now)) return;
    Log::Info("Clear Database");
    const DateTime until = since.AddMonths(1);
    ClearGameScoreQuery(since.Year(), since.Month(), until.Year(), until.Month(), since.Day());
    Preferences::SetString(preferenceKey, until.Format("yyyy-M-d") + "T00:00:00Z");
}

void DatabaseHandler::ClearOldAggregates() {
    const DateTime now = DateTime::UtcNow();
    if (!newUser ||
        !DateTime::IsValidDate(newUser->clear_daily_year, newUser->clear_daily_month, newUser->clear_daily_day)) {
        CreateNewUser(now);
    }
    // All three count from the daily clear date, as it stands after the step before.
    const UserData& user = *newUser;
    auto clearDate = [&](int day) { return Util::ConvertDateTime(user.clear_daily_year, user.clear_daily_month, day); };

    if (DateTime from = clearDate(user.clear_daily_day); DayHasCome(from.AddDays(DAILY_SCORE_DAYS), now)) {
        const DateTime to = now.AddDays(-DAILY_SCORE_DAYS);
        UpdateClearDailyDate(to.Day(), to.Month(), to.Year());
        ClearDailyComponentScore(from.Day(), from.Month(), from.Year(), to.Day(), to.Month(), to.Year());
    }
    if (DateTime from = clearDate(user.clear_daily_day); DayHasCome(from.AddDays(WEEKLY_SCORE_DAYS), now)) {
        const DateTime to = now.AddDays(-WEEKLY_SCORE_DAYS);
        UpdateClearWeeklyDate(to.Day(), to.Month(), to.Year());
        ClearWeeklyComponentScore(from.Day(), from.Month(), from.Year(), to.Day(), to.Month(), to.Year());
    }
    if (DateTime from = clearDate(1); MonthHasPassed(from.AddDays(MONTHLY_SCORE_DAYS), now)) {
        const DateTime to = now.AddDays(-MONTHLY_SCORE_DAYS);
        UpdateClearMonthlyDate(to.Month(), to.Year());
        ClearMonthlyComponentScore(from.Month(), from.Year(), to.Month(), to.Year());
    }
    ReplaceUserData();
}

void DatabaseHandler::ClearDatabase() {
    Db().Transaction([] {
        Db().Delete<Gamescore>();
        Db().Delete<DailyGameScore>();
        Db().Delete<GameData>();
        Db().Delete<MonthlyGameScore>();
        Db().Delete<WeeklyGameScore>();
    });
}

void DatabaseHandler::ClearGameScoreQuery(int startYear, int startMonth, int year, int month, int day) {
    DeleteOneMonth<Gamescore>(startYear, startMonth, year, month, day, "uploadStatus = 1 AND fileName IS NULL");
}

void DatabaseHandler::ClearDailyQueryEntry(int startYear, int startMonth, int year, int month, int day) {
    DeleteOneMonth<DailyGameScore>(startYear, startMonth, year, month, day);
}

void DatabaseHandler::ClearDailyComponentScore(int startDay, int startMonth, int startYear, int endDay, int endMonth,
                                               int endYear) {
    Db().Delete<DailyGameScore>("(year, month, day) BETWEEN (?, ?, ?) AND (?, ?, ?)",
                                {startYear, startMonth, startDay, endYear, endMonth, endDay});
}

void DatabaseHandler::ClearWeeklyComponentScore(int startDay, int startMonth, int startYear, int endDay, int endMonth,
                                                int endYear) {
    Db().Delete<WeeklyGameScore>("(start_year, start_month, start_day) BETWEEN (?, ?, ?) AND (?, ?, ?)",
                                 {startYear, startMonth, startDay, endYear, endMonth, endDay});
}

void DatabaseHandler::ClearMonthlyComponentScore(int startMonth, int startYear, int endMonth, int endYear) {
    Db().Delete<MonthlyGameScore>("(year, month) BETWEEN (?, ?) AND (?, ?)",
                                  {startYear, startMonth, endYear, endMonth});
}
