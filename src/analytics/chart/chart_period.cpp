/*
 * Lists the days, weeks or months of the chart from the oldest to the present one and sorts the
 * plays into them. `Read` picks a calendar by mode, builds each period by counting back from
 * today, and fetches the plays of the whole span at once. A binary search then finds the period of
 * each play, and `Count` updates its tally. The search relies on the periods following one another
 * in ascending order without gaps.
 */
#include "analytics/chart/chart_period.h"

#include <algorithm>

#include "analytics/counted_play.h"
#include "gameframework/progress/main_game.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"

namespace {

std::string DayAndMonth(DateTime day) { return TextHandler::instance->GetLocalizedDate(day.Day(), day.Month(), -1); }

ChartPeriod DaysAgo(DateTime today, int count) {
    const DateTime day = today.AddDays(-count);
    return {day, day, DayAndMonth(day)};
}

ChartPeriod WeeksAgo(DateTime today, int count) {
    // `DayOfWeek` counts from 0 on Sunday. On a Wednesday, which is 3, a count of 1 goes back 3 +
    // 7 = 10 days, to the Sunday of last week.
    const DateTime sunday = today.AddDays(-today.DayOfWeek() - 7 * count);
    const DateTime saturday = sunday.AddDays(6);
    return {sunday, saturday, DayAndMonth(sunday) + "-\n" + DayAndMonth(saturday)};
}

ChartPeriod MonthsAgo(DateTime today, int count) {
    // Months are counted from the 1st, a day that every month has; from the 31st there might be no
    // such day to land on.
    const DateTime first = DateTime(today.Year(), today.Month(), 1).AddMonths(-count);
    // The day before the next month's first is the last one, whatever the month's length.
    return {first, first.AddMonths(1).AddDays(-1), TextHandler::instance->GetLocalizedDate(-1, first.Month(), -1)};
}

struct Calendar {
    int length;
    ChartPeriod (*ago)(DateTime today, int count);
    /// The keys of what the present period and the one before it are called.
    const char* names[2];
};

/// By `GraphMode`.
constexpr Calendar CALENDARS[] = {
    {ChartPeriod::NUM_DAYS, DaysAgo, {"Score_Today", "Score_Yesterday"}},
    {ChartPeriod::NUM_WEEKS, WeeksAgo, {"Score_ThisWeek", "Score_LastWeek"}},
    {ChartPeriod::NUM_MONTHS, MonthsAgo, {"Score_ThisMonth", "Score_LastMonth"}},
};

}  // namespace

std::vector<ChartPeriod> ChartPeriod::Read(GraphMode mode, int category) {
    const Calendar& calendar = CALENDARS[static_cast<int>(mode)];
    std::vector<ChartPeriod> periods;
    for (int count = calendar.length - 1; count >= 0; --count) {
        periods.push_back(calendar.ago(DateTime::Today(), count));
        // Only counts 1 and 0 have a name, so the last two periods swap their date for it.
        if (count < std::ssize(calendar.names)) periods.back().label = Localized(calendar.names[count]);
    }

    for (const CountedPlay& play : CountedPlay::Between(periods.front().first, periods.back().last)) {
        if (!MainGame::checkCategoryExists(play.gameId, category)) continue;
        // Finds the first period that does not end before the play's day. As there are no gaps,
        // that is the one containing it.
        auto period = std::ranges::lower_bound(periods, play.day, {}, &ChartPeriod::last);
        if (period != periods.end()) period->Count(play);
    }
    return periods;
}

void ChartPeriod::Count(const CountedPlay& play) {
    ++playCount;
    // On equal levels the lower game id wins, whatever order the plays come in. The play has been
    // counted by then in either case.
    if (play.level < highestLevel || (play.level == highestLevel && play.gameId > gameId)) return;
    highestLevel = play.level;
    gameId = play.gameId;
}
