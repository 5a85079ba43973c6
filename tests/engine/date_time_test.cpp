/*
 * Tests reading, writing and counting of dates, and the step between UTC and local time. Most
 * results are compared as text down to the millisecond, with "none" for a time that could not be
 * read. The tests of local time set a zone first and state the hour they expect from it.
 */
#include "engine/text/date_time.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <thread>

#include "engine/core/clock.h"

namespace {

std::string Written(std::optional<DateTime> time) { return time ? time->Format("yyyy-MM-dd HH:mm:ss.fff") : "none"; }

}  // namespace

TEST(DateTime, ReadsTheFormsThatServersAndFilesUse) {
    // A time with an offset is turned into UTC: 01:30 at +08:00 is 17:30 on the day before. Digits
    // past the millisecond are cut off.
    const std::pair<const char*, const char*> CASES[] = {
        {"2019-2-15T00:00:00Z", "2019-02-15 00:00:00.000"},
        {"\"2024-02-29T23:59:58.1234567Z\"", "2024-02-29 23:59:58.123"},
        {"2024-01-01T01:30:00.5+08:00", "2023-12-31 17:30:00.500"},
        {"2024-01-01T22:00:00-0330", "2024-01-02 01:30:00.000"},
        {"1931/7/4 9:05", "1931-07-04 09:05:00.000"},
        {"0001-01-01", "0001-01-01 00:00:00.000"},
        {"2023-02-29", "none"},
        {"2023-13-01", "none"},
        {"2023-01-01T24:00:00", "none"},
        {"2023-01-01 junk", "none"},
        {"99999999999-1-1", "none"},
        {"null", "none"},
        {"", "none"},
    };
    for (auto [text, expected] : CASES) EXPECT_EQ(Written(DateTime::Parse(text)), expected) << text;
}

TEST(DateTime, PatternsWriteAndReadBack) {
    DateTime time(2021, 3, 7, 0, 4, 9);
    EXPECT_EQ(time.Format("yyyy-MM-ddTHH:mm:ssZ"), "2021-03-07T00:04:09Z");
    // Quoted letters are copied as they are, and hour 0 is written as 12 AM.
    EXPECT_EQ(time.Format("dddd, d MMM yy 'at' h:mm tt"), "Sunday, 7 Mar 21 at 12:04 AM");
    EXPECT_EQ(DateTime::ParseExact("20210307-000409", "yyyyMMdd-HHmmss"), time);
    EXPECT_FALSE(DateTime::ParseExact("20210307-0004", "yyyyMMdd-HHmmss"));
}

TEST(DateTime, CountsByTheCalendar) {
    // A day that the month lacks becomes its last day.
    EXPECT_EQ(Written(DateTime(2024, 1, 31, 8).AddMonths(1)), "2024-02-29 08:00:00.000");
    EXPECT_EQ(Written(DateTime(2024, 1, 31).AddMonths(-2)), "2023-11-30 00:00:00.000");
    EXPECT_EQ(Written(DateTime(2024, 2, 29).AddYears(1)), "2025-02-28 00:00:00.000");
    EXPECT_EQ(Written(DateTime(1969, 12, 31, 23, 59).Date()), "1969-12-31 00:00:00.000");
    // The span is one day and 23 hours, as 2100 is no leap year, and the hours are cut off.
    EXPECT_EQ((DateTime(2100, 3, 1) - DateTime(2100, 2, 27, 1)).Days(), 1);
    // Results outside the years 1 to 9999 stop at the limit.
    EXPECT_EQ(DateTime().AddDays(-1), DateTime());
    EXPECT_EQ(DateTime(2024, 1, 1).AddYears(2'000'000'000).Year(), 9999);
}

TEST(DateTime, LocalTimeFollowsTheClockAndTheZone) {
    Clock::SetWallTime(DateTime(2024, 12, 31, 20).UnixMilliseconds());
    ASSERT_TRUE(DateTime::SetTimeZone("+08:00"));
    // A zone that is refused leaves the one before in force, as the next line shows.
    EXPECT_FALSE(DateTime::SetTimeZone("Nowhere/Land"));
    EXPECT_EQ(Written(DateTime::Now()), "2025-01-01 04:00:00.000");
    EXPECT_EQ(DateTime::Now().ToUtc(), DateTime::UtcNow());

    // In this notation -1 means one hour ahead of UTC. Summer time runs from the last Sunday of
    // March to the last Sunday of October.
    ASSERT_TRUE(DateTime::SetTimeZone("CET-1CEST,M3.5.0,M10.5.0/3"));
    EXPECT_EQ(DateTime(2024, 1, 1, 12).ToLocal().Hour(), 13);
    EXPECT_EQ(DateTime(2024, 7, 1, 12).ToLocal().Hour(), 14);
    EXPECT_EQ(DateTime(2024, 7, 1, 14).ToUtc().Hour(), 12);
}

TEST(DateTime, TheSystemsZoneMayChangeMeanwhile) {
    setenv("TZ", "+01:00", true);
    EXPECT_EQ(DateTime(2024, 1, 1, 12).ToLocal().Hour(), 13);
    setenv("TZ", "+09:00", true);
    // The test gives the change of the variable a second to be noticed.
    std::this_thread::sleep_for(std::chrono::seconds(1));
    EXPECT_EQ(DateTime(2024, 1, 1, 12).ToLocal().Hour(), 21);
}
