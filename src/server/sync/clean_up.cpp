/*
 * Clears old records as the first step of a synchronisation. Plays go by a date in the
 * preferences, the daily, weekly and monthly scores by the clear dates in the user's row. Each
 * clearing moves its date on, so that the next run continues from there.
 */
#include "engine/core/log.h"
#include "engine/storage/preferences.h"
#include "records/database_handler.h"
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

}  // namespace

// The two clearings are a frame apart, so that they don't both weigh on the same one.
Routine DatabaseHandler::ClearUpDatabase() {
    ClearOldPlays();
    co_await NextFrame();
    ClearOldAggregates();
    CompressHighScore(true);
}

void DatabaseHandler::ClearOldPlays() {
    // The user's name is part of the key, so each user of a device has a date of their own.
    const std::string preferenceKey = Profile::instance->username->m_Data + "DatabaseTime";
    const DateTime now = DateTime::UtcNow();
    const std::optional<DateTime> stored = DateTime::Parse(Preferences::GetString(preferenceKey));
    // With no readable date, as on a first run, the count starts now and nothing is cleared.
    if (!stored) {
        Preferences::SetString(preferenceKey, now.Format(UTC_TIME_FORMAT));
        return;
    }
    const DateTime since = stored->ToLocal();
    if (!PlaysAreDue(since, now)) return;
    Log::Info("Clear Database");
    const DateTime until = since.AddMonths(1);
    // One run clears a single month at most: from 10 January it reaches to 10 February, which then
    // becomes the stored date.
    ClearGameScoreQuery(since.Year(), since.Month(), until.Year(), until.Month(), since.Day());
    Preferences::SetString(preferenceKey, until.Format("yyyy-M-d") + "T00:00:00Z");
}

void DatabaseHandler::ClearOldAggregates() {
    const DateTime now = DateTime::UtcNow();
    // The dates below are built from these fields and `newUser` is read without a check, so both
    // must be in order first.
    if (!newUser ||
        !DateTime::IsValidDate(newUser->clear_daily_year, newUser->clear_daily_month, newUser->clear_daily_day)) {
        CreateNewUser(now);
    }
    // All three count from the daily clear date, as it stands after the step before.
    const UserData& user = *newUser;
    auto clearDate = [&](int day) { return Util::ConvertDateTime(user.clear_daily_year, user.clear_daily_month, day); };

    if (DateTime from = clearDate(user.clear_daily_day); DayHasCome(from.AddDays(DAILY_SCORE_DAYS), now)) {
        // On 15 June 2024 this is 14 May 2024.
        const DateTime to = now.AddDays(-DAILY_SCORE_DAYS);
        // `from` was worked out before the date moves, so the clearing below still begins at the
        // old one.
        UpdateClearDailyDate(to.Day(), to.Month(), to.Year());
        ClearDailyComponentScore(from.Day(), from.Month(), from.Year(), to.Day(), to.Month(), to.Year());
    }
    if (DateTime from = clearDate(user.clear_daily_day); DayHasCome(from.AddDays(WEEKLY_SCORE_DAYS), now)) {
        const DateTime to = now.AddDays(-WEEKLY_SCORE_DAYS);
        UpdateClearWeeklyDate(to.Day(), to.Month(), to.Year());
        ClearWeeklyComponentScore(from.Day(), from.Month(), from.Year(), to.Day(), to.Month(), to.Year());
    }
    // Monthly scores have no day, so the count starts at the first of the month.
    if (DateTime from = clearDate(1); MonthHasPassed(from.AddDays(MONTHLY_SCORE_DAYS), now)) {
        const DateTime to = now.AddDays(-MONTHLY_SCORE_DAYS);
        UpdateClearMonthlyDate(to.Month(), to.Year());
        ClearMonthlyComponentScore(from.Month(), from.Year(), to.Month(), to.Year());
    }
    // Stores the moved dates in one go, after all three clearings.
    ReplaceUserData();
}
