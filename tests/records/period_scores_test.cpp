/*
 * Checks how the scores of a day, a week and a month are written, recognised and deleted. The
 * first two tests work on the handler's own fields, the pending rows and the noted dates; the
 * other two fill the database and look at what a deletion leaves there.
 */
#include <gmock/gmock.h>

#include "tests/records/records_fixture.h"

namespace {

using testing::ElementsAre;

using PeriodScoresTest = RecordsFixture;

TEST_F(PeriodScoresTest, AComponentsNumberChoosesItsColumnAndAnyOtherNone) {
    // The numbers -1 and 5 lie just outside the valid 0 to 4. Their daily scores would be 9 and
    // 15, and neither may turn up in the row below.
    for (int component = -1; component <= 5; ++component) {
        handler->UpdateUserFinalScore(component, 10 + component);
        handler->UpdateUserFinalScoreWeekly(component, 20 + component);
        handler->UpdateUserFinalScoreMonthly(component, 30 + component);
    }
    // Memory is the fourth component, but the second column.
    EXPECT_EQ(handler->tmpDaily, (DailyGameScore{0, 0, 0, 10, 13, 11, 12, 14}));
    EXPECT_EQ(handler->tmpWeekly, (WeeklyGameScore{0, 0, 0, 20, 23, 21, 22, 24}));
    EXPECT_EQ(handler->tmpMonthly, (MonthlyGameScore{0, 0, 30, 33, 31, 32, 34}));
}

TEST_F(PeriodScoresTest, ANotedPeriodIsRecognisedAtAnyTimeOfItsDayOrMonth) {
    handler->uploadDate = {DateTime(2020, 3, 18, 9)};
    handler->re_weekly = {DateTime(2020, 3, 15, 9)};
    handler->re_monthly = {DateTime(2020, 3, 31, 9)};
    // On 15 March the week and the month match, but not the day. 15 April and 18 March 2019 share
    // a day number with a noted date, yet differ from it in month or year, and that must be enough
    // to refuse them.
    const std::pair<DateTime, std::array<bool, 3>> CASES[] = {{{2020, 3, 18, 23}, {true, false, true}},
                                                              {{2020, 3, 15}, {false, true, true}},
                                                              {{2020, 4, 15}, {false, false, false}},
                                                              {{2019, 3, 18}, {false, false, false}}};
    for (const auto& [time, noted] : CASES) {
        EXPECT_EQ(
            (std::array{handler->CheckDayEntry(time), handler->CheckWeekEntry(time), handler->CheckMonthEntry(time)}),
            noted)
            << time.Format("yyyy-MM-dd");
    }
}

TEST_F(PeriodScoresTest, OnePeriodIsDeletedAndItsNeighboursStay) {
    for (int i : {3, 4, 5}) {
        database.Insert(DailyGameScore{i, 2, 2020});
        database.Insert(WeeklyGameScore{i, 2, 2020});
        database.Insert(MonthlyGameScore{i, 2020});
    }
    // The queries take the year first, while the rows hold it last.
    handler->ClearDailyScoreQuery(2020, 2, 4);
    handler->ClearWeeklyScoreQuery(2020, 2, 4);
    handler->ClearMonthlyScoreQuery(2020, 4);
    EXPECT_THAT(database.Select<DailyGameScore>(), ElementsAre(DailyGameScore{3, 2, 2020}, DailyGameScore{5, 2, 2020}));
    EXPECT_THAT(database.Select<WeeklyGameScore>(),
                ElementsAre(WeeklyGameScore{3, 2, 2020}, WeeklyGameScore{5, 2, 2020}));
    EXPECT_THAT(database.Select<MonthlyGameScore>(), ElementsAre(MonthlyGameScore{3, 2020}, MonthlyGameScore{5, 2020}));
}

TEST_F(PeriodScoresTest, AMonthOfDaysIsDeletedAcrossTheNewYear) {
    database.InsertAll<DailyGameScore>({{14, 12, 2019}, {15, 12, 2019}, {15, 1, 2020}, {16, 1, 2020}});
    // One day number serves both ends: the range runs from 15 December to 15 January and includes
    // both.
    handler->ClearDailyQueryEntry(2019, 12, 2020, 1, 15);
    EXPECT_THAT(database.Select<DailyGameScore>(),
                ElementsAre(DailyGameScore{14, 12, 2019}, DailyGameScore{16, 1, 2020}));
}

}  // namespace
