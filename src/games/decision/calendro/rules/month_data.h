#pragma once

#include "engine/text/date_time.h"

/// Where a month's days lie on a calendar page whose weeks begin on Sunday.
struct MonthData {
    static constexpr int MONTHS = 12;
    static constexpr int WEEK = 7;
    static constexpr int MOST_ROWS = 6;

    MonthData(int year, int month)
        : i_startingDay(DateTime(year, month, 1).DayOfWeek() + 1), i_endDay(DateTime::DaysInMonth(year, month)) {}

    /// The cell of the 1st, counted from 1.
    int i_startingDay;
    int i_endDay;

    /// Cells count from 0, row by row. One without a day gives 0.
    int DayInCell(int cell) const {
        const int day = cell + 2 - i_startingDay;
        return day >= 1 && day <= i_endDay ? day : 0;
    }
    int Rows() const { return (i_startingDay + i_endDay - 2) / WEEK + 1; }
};
