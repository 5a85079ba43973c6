#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/update_date.h"
#include "records/rows/user_profile.h"

void DatabaseHandler::CreateNewUser(DateTime tmpdate) {
    const DateTime sunday = tmpdate.AddDays(-tmpdate.DayOfWeek());
    UserData& user = newUser.emplace();
    user.daily_year = user.clear_daily_year = user.month_year = user.clear_month_year = tmpdate.Year();
    user.daily_month = user.clear_daily_month = user.month_month = user.clear_month_month = tmpdate.Month();
    user.daily_day = user.clear_daily_day = tmpdate.Day();
    user.week_year = user.clear_week_year = sunday.Year();
    user.week_month = user.clear_week_month = sunday.Month();
    user.week_day = user.clear_week_day = sunday.Day();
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
