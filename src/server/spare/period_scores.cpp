/*
 * Finds the scores of a day, week or month among the periods in the profile, and sets single
 * component scores in the handler's pending rows. The three lookups hand their list and a row
 * maker to `FromServer`, which searches for the start date and copies the component scores across.
 * Both ways of writing go through `SetScore`, so they share one numbering of the components. The
 * lists must be sorted by `Date`.
 */
#include <algorithm>

#include "records/database_handler.h"
#include "records/rows/gamescore.h"
#include "records/tarvel_component.h"
#include "server/profile.h"

namespace {

// Holds as long as `Multitasking` has the highest value and the components count up from 0.
constexpr int COMPONENT_COUNT = static_cast<int>(TarvelComponent::Multitasking) + 1;

// Gives a reference into the row itself, constant if the row is, so it serves both reading and
// writing.
template <class Row>
auto& ScoreOf(Row& row, TarvelComponent component) {
    // The order must be that of the values of `TarvelComponent`, since the component is the index.
    // `SCORE_KEYS` has another order, with memory second.
    const std::array scores = {&row.behaviourAttentionScore, &row.behaviourSpatialScore, &row.behaviourDecisionScore,
                               &row.behaviourMemoryScore, &row.behaviourMultiTaskScore};
    return *scores.at(static_cast<size_t>(component));
}

// A number outside the components is ignored, so that `at` in `ScoreOf` doesn't throw.
void SetScore(auto& row, int component, int score) {
    if (component >= 0 && component < COMPONENT_COUNT) ScoreOf(row, TarvelComponent{component}) = score;
}

/// The component scores of the period that starts then, in a row that `dated` makes of its first day.
template <class Row>
std::optional<Row> FromServer(const std::string& startDate, const std::vector<Gamescore>& periods,
                              Row (*dated)(DateTime)) {
    // The size is one past the last index, which the search cuts down to the end of the list.
    const auto found = DatabaseHandler::CheckXFromServerBinarySearch(startDate, periods, 0, periods.size());
    const std::optional<DateTime> start = DateTime::Parse(startDate);
    // A period that is found still yields nothing if its date can't be parsed, for the row is made
    // from that date.
    if (!found || !start) return std::nullopt;
    Row row = dated(*start);
    for (int component = 0; component < COMPONENT_COUNT; ++component)
        SetScore(row, component, ScoreOf(periods[*found], TarvelComponent{component}));
    return row;
}

bool HoldsDay(const std::vector<DateTime>& days, DateTime day) {
    return std::ranges::count(days, day.Date(), &DateTime::Date) > 0;
}

}  // namespace

std::optional<DailyGameScore> DatabaseHandler::CheckDayFromServer(const std::string& startDate) {
    return FromServer<DailyGameScore>(startDate, Profile::instance->lastDailyScore,
                                      [](DateTime day) { return DailyGameScore{day.Day(), day.Month(), day.Year()}; });
}

std::optional<WeeklyGameScore> DatabaseHandler::CheckWeekFromServer(const std::string& startDate) {
    return FromServer<WeeklyGameScore>(startDate, Profile::instance->lastWeeklyScore, [](DateTime day) {
        return WeeklyGameScore{day.Day(), day.Month(), day.Year()};
    });
}

std::optional<MonthlyGameScore> DatabaseHandler::CheckMonthFromServer(const std::string& startDate) {
    return FromServer<MonthlyGameScore>(startDate, Profile::instance->lastMonthlyScore,
                                        [](DateTime day) { return MonthlyGameScore{day.Month(), day.Year()}; });
}

// Gives the index in the whole list, not one counted from `binaryMinIndex`. Dates are compared as
// text, so the list must ascend in text order and `startDate` must be spelled as in the rows.
std::optional<size_t> DatabaseHandler::CheckXFromServerBinarySearch(const std::string& startDate,
                                                                    const std::vector<Gamescore>& objToSearch,
                                                                    size_t binaryMinIndex, size_t binaryMaxIndex) {
    // `binaryMaxIndex` is inclusive. With three periods and a maximum of 3, the count is min(4, 3)
    // = 3; with a maximum of 1 it is 2.
    const size_t count = std::min(binaryMaxIndex + 1, objToSearch.size());
    const auto end = objToSearch.begin() + count;
    const auto found = std::ranges::lower_bound(objToSearch.begin() + std::min(binaryMinIndex, count), end, startDate,
                                                {}, &Gamescore::Date);
    // The bound is the first date not before the one sought, which may be a later one.
    if (found == end || found->Date != startDate) return std::nullopt;
    return found - objToSearch.begin();
}

bool DatabaseHandler::CheckDayEntry(DateTime tmp) const { return HoldsDay(uploadDate, tmp); }

bool DatabaseHandler::CheckWeekEntry(DateTime tmp) const { return HoldsDay(re_weekly, tmp); }

bool DatabaseHandler::CheckMonthEntry(DateTime tmp) const {
    return std::ranges::count(re_monthly, CheckMonth(tmp), CheckMonth) > 0;
}

void DatabaseHandler::UpdateUserFinalScore(int tmp, int tmpscore) { SetScore(tmpDaily, tmp, tmpscore); }

void DatabaseHandler::UpdateUserFinalScoreWeekly(int tmp, int tmpscore) { SetScore(tmpWeekly, tmp, tmpscore); }

void DatabaseHandler::UpdateUserFinalScoreMonthly(int tmp, int tmpscore) { SetScore(tmpMonthly, tmp, tmpscore); }
