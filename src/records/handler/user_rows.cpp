/*
 * Keeps the user's daily, weekly and monthly dates in newUser, and reads and writes the rows of
 * user data, update date and profile. CreateNewUser starts from a fresh UserData and sets the
 * dates in memory; ReplaceUserData stores them. The date setters need a newUser, since value()
 * throws without one.
 */
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/update_date.h"
#include "records/rows/user_profile.h"

void DatabaseHandler::CreateNewUser(DateTime tmpdate) {
    newUser = UserData();
    // A reference to the value in newUser, so the calls at the end see the dates that the helpers
    // have just written.
    const UserData& user = *newUser;
    // UpdateWeeklyDate reads loadedDate, so it has to be set first.
    loadedDate = tmpdate;
    b_checkWeek = true;
    UpdateDailyDate(tmpdate);
    UpdateWeeklyDate();
    UpdateMonthlyDate(tmpdate);
    // The clear dates start out equal to the current ones.
    UpdateClearDailyDate(user.daily_day, user.daily_month, user.daily_year);
    UpdateClearWeeklyDate(user.week_day, user.week_month, user.week_year);
    UpdateClearMonthlyDate(user.month_month, user.month_year);
}

void DatabaseHandler::UpdateDailyDate(DateTime tmpdate) {
    UserData& user = newUser.value();
    user.daily_day = tmpdate.Day();
    user.daily_month = tmpdate.Month();
    user.daily_year = tmpdate.Year();
}

void DatabaseHandler::UpdateWeeklyDate() {
    // The week is worked out from loadedDate, not from a parameter as the day and month are.
    const DateTime start = CheckStartingWeek(loadedDate);
    UserData& user = newUser.value();
    user.week_day = start.Day();
    user.week_month = start.Month();
    user.week_year = start.Year();
}

void DatabaseHandler::UpdateMonthlyDate(DateTime tmpdate) {
    UserData& user = newUser.value();
    user.month_month = tmpdate.Month();
    user.month_year = tmpdate.Year();
}

void DatabaseHandler::UpdateClearDailyDate(int tmpDay, int tmpMonth, int tmpYear) {
    UserData& user = newUser.value();
    user.clear_daily_day = tmpDay;
    user.clear_daily_month = tmpMonth;
    user.clear_daily_year = tmpYear;
}

void DatabaseHandler::UpdateClearWeeklyDate(int tmpDay, int tmpMonth, int tmpYear) {
    UserData& user = newUser.value();
    user.clear_week_day = tmpDay;
    user.clear_week_month = tmpMonth;
    user.clear_week_year = tmpYear;
}

void DatabaseHandler::UpdateClearMonthlyDate(int tmpMonth, int tmpYear) {
    UserData& user = newUser.value();
    user.clear_month_month = tmpMonth;
    user.clear_month_year = tmpYear;
}

std::optional<UserData> DatabaseHandler::QueryUserData() { return Db().First<UserData>(); }

void DatabaseHandler::ReplaceUserData() { Db().Replace(newUser.value()); }

std::optional<UpdateDate> DatabaseHandler::QueryUpdateDate() { return Db().First<UpdateDate>(); }

void DatabaseHandler::UpdateUpdateDate(const UpdateDate& tmp) { Db().Replace(tmp); }

std::optional<UserProfile> DatabaseHandler::QueryUserProfile() { return Db().First<UserProfile>(); }

void DatabaseHandler::UpdateUserProfile(const UserProfile& tmp) {
    // The flag b_compress is set only when Store reports success.
    if (DatabaseThread::Store("The profile", [&] { Db().Replace(tmp); })) DatabaseThread::instance->b_compress = true;
}

void DatabaseHandler::UpdateUserHeadGearHelp(bool b_help) {
    std::optional<UserProfile> profile = QueryUserProfile();
    // Without a stored profile there is no row to change, and none is created.
    if (!profile) return;
    profile->b_donotShow = b_help;
    UpdateUserProfile(*profile);
}
