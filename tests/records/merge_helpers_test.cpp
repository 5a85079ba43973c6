/*
 * Checks the handler's helpers for merging the server's results with the stored plays: turning a
 * result into a row, searching lists of both kinds, counting plays up to a day and renumbering
 * them.
 */
#include "engine/storage/json.h"
#include "tests/records/records_fixture.h"

namespace {

using MergeHelpersTest = RecordsFixture;

Json ResultEnded(const Json& completed) {
    return Json::Object({{"dateTimePlayed", "2020-03-17T23:59:00Z"}, {"dateTimeCompleted", completed}});
}

TEST_F(MergeHelpersTest, AResultLiesOnTheUtcDayOfItsEndAndWithoutOneOnNone) {
    // In this zone the end, 00:01 UTC on the 18th, is still 16:01 on the 17th, so a local date
    // would show.
    DateTime::SetTimeZone("-08:00");
    // The score is cut towards zero: -7.9 becomes -7, not -8.
    const Gamescore row = handler->convertJsonToGamescore(ResultEnded("2020-03-18T00:01:00Z").Set("eegScore", -7.9f));
    EXPECT_EQ(std::tuple(row.year, row.month, row.day, row.eegScore, row.uploadStatus), std::tuple(2020, 3, 18, -7, 1));

    const Gamescore unended = handler->convertJsonToGamescore(ResultEnded(nullptr));
    EXPECT_EQ(unended.completionDate, "2020-03-17T23:59:00Z");
    EXPECT_EQ(unended.year, 0);
}

TEST_F(MergeHelpersTest, TheSearchesFindEveryPlayOfAListThatBeginsWithTheLatest) {
    auto endedAt = [](int minute) { return ResultEnded("2020-03-18T00:0" + std::to_string(minute) + ":00Z"); };
    std::vector<Json> results;
    std::vector<Gamescore> rows;
    for (int count = 0; count <= 4; ++count) {
        for (int minute = 0; minute <= 9; ++minute) {
            // The list grows by 7, 5, 3 and 1. With two entries, only minutes 5 and 7 are listed;
            // the even ones and 9 test the gaps and the ends.
            const bool listed = minute % 2 == 1 && minute > 7 - 2 * count && minute <= 7;
            const Gamescore row = handler->convertJsonToGamescore(endedAt(minute));
            EXPECT_EQ(handler->bSearchGamescore(row, results, 0, count), listed) << minute << " in " << count;
            EXPECT_EQ(handler->bSearchGamescore(endedAt(minute), rows, 0, count), listed) << minute << " in " << count;
        }
        results.push_back(endedAt(7 - 2 * count));
        rows.push_back(handler->convertJsonToGamescore(results.back()));
    }
}

TEST_F(MergeHelpersTest, CountsLeaveOutLaterDaysAndIndexesOtherGames) {
    for (DateTime day : {DateTime(2020, 6, 16), DateTime(2019, 6, 20), DateTime(2020, 6, 15)}) Play(day);
    Play(DateTime(2020, 6, 16), 2);
    // 20 June 2019 counts although its day of the month is later than 15, so the date must be
    // compared as a whole.
    EXPECT_EQ(handler->getCountGamescore(15, 6, 2020), 2);

    const std::vector<Gamescore> before = database.Select<Gamescore>();
    // The play stored first is the latest of its game. Two others precede it, so its index becomes
    // 2.
    EXPECT_EQ(handler->recalculateIndex(1, before[0].level, before[0].completionDate), 2);
    const std::vector<Gamescore> after = database.Select<Gamescore>();
    EXPECT_EQ(after[0].index, 2);
    EXPECT_EQ(after[3], before[3]);
}

}  // namespace
