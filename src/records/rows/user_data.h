#pragma once

#include "engine/database/table.h"

/// The dates up to which the daily, weekly and monthly scores are recorded and cleared. A database has one such row.
struct UserData {
    // To be recorded next.
    int daily_year = 0;
    int daily_month = 0;
    int daily_day = 0;
    int week_year = 0;
    int week_month = 0;
    int week_day = 0;
    int month_year = 0;
    int month_month = 0;
    // Where the last clean-up ended.
    int clear_daily_year = 0;
    int clear_daily_month = 0;
    int clear_daily_day = 0;
    int clear_week_year = 0;
    int clear_week_month = 0;
    int clear_week_day = 0;
    int clear_month_year = 0;
    int clear_month_month = 0;

    TABLE_ROW(UserData, daily_year, daily_month, daily_day, week_year, week_month, week_day, month_year, month_month,
              clear_daily_year, clear_daily_month, clear_daily_day, clear_week_year, clear_week_month, clear_week_day,
              clear_month_year, clear_month_month)

    std::string ToString() const;
};
