#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/update_date.h"
#include "records/rows/user_profile.h"

void DatabaseHandler::CreateNewUser(DateTime tmpdate) {
    const DateTime sunday = CheckStartingWeek(tmpdate);
    newUser = UserData{.daily_year = tmpdate.Year(),
                       .daily_month = tmpdate.Month(),
                       .daily_day = tmpdate.Day(),
                       .week_year = sunday.Year(),
                       .week_month = sunday.Month(),
                       .week_day = sunday.Day(),
                       .month_year = tmpdate.Year(),
                       .month_month = tmpdate.Month()};
    UpdateClearDailyDate(tmpdate.Day(), tmpdate.Month(), tmpdate.Year());
    UpdateClearWeeklyDate(sunday.Day(), sunday.Month(), sunday.Year());
    UpdateClearMonthlyDate(tmpdate.Month(), tmpdate.Year());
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
    if (DatabaseThread::Store("The profile", [&] { Db().Replace(tmp); })) DatabaseThread::instance->b_compress = true;
}

void DatabaseHandler::UpdateUserHeadGearHelp(bool b_help) {
    std::optional<UserProfile> profile = QueryUserProfile();
    if (!profile) return;
    profile->b_donotShow = b_help;
    UpdateUserProfile(*profile);
}
