/*
 * Checks which plays and scores the clean-up deletes or keeps for a registered user, and how the
 * server's scores are looked up. The fixture fills in a Profile by hand before it starts the
 * handler, so everything runs on a local database. A clean-up test adds rows, stores a date under
 * KEY, runs the routine for a chosen present day and then compares what is left.
 */
#include <gmock/gmock.h>

#include "analytics/recent_plays.h"
#include "engine/core/frame.h"
#include "engine/storage/files.h"
#include "engine/storage/preferences.h"
#include "records/rows/daily_game_score.h"
#include "records/rows/monthly_game_score.h"
#include "records/rows/weekly_game_score.h"
#include "records/user_folder.h"
#include "records/util.h"
#include "server/profile.h"
#include "tests/records/records_fixture.h"

namespace {

using testing::ElementsAre;

constexpr std::string_view KEY = "AnnDatabaseTime";

class SignedInUserTest : public RecordsFixture {
protected:
    // The profile stays hidden, so that it never starts a log-in.
    SignedInUserTest() {
        Ref<Object> hidden = scene->AddChild("Profile");
        hidden->SetActive(false);
        Profile::instance = hidden->Add<Profile>();
        Profile::instance->username->m_Data = "Ann";
        Profile::instance->d_email->m_Data = "a@b.c";
        handler->Init();
    }

    void CleanUp(DateTime now) {
        SetNow(now);
        handler->StartRoutine(handler->ClearUpDatabase());
        RunFrames(2);
    }

    std::vector<std::string> DaysLeft() { return DaysOf(database.Select<Gamescore>()); }
};

// The play is saved under the first address. Pausing and returning after the change of address
// must neither lose it nor make a folder for the new one.
TEST_F(SignedInUserTest, AGuestWhoRegistersKeepsTheirPlaysOverPauses) {
    Play({2020, 3, 1});
    Profile::instance->d_email->m_Data = "registered@b.c";
    for (bool paused : {true, false, true, false}) Frame::SetPaused(paused);
    EXPECT_EQ(handler->returnNumberOfGamesPlayed(), 1);
    EXPECT_FALSE(Files::FolderExists(UserFolder::Of("registered@b.c")));
}

TEST_F(SignedInUserTest, TheCleanUpDeletesOneMonthOfOldPlaysButNothingUnsent) {
    for (DateTime day :
         {DateTime(2019, 1, 14), {2019, 1, 15}, {2019, 1, 31}, {2019, 2, 15}, {2019, 2, 16}, {2020, 1, 20}})
        Play(day);
    Play({2019, 1, 20});
    database.Execute("UPDATE Gamescore SET uploadStatus = 1");
    // This play is marked as sent but names a file, and it stays. The play of 21 January is added
    // after both updates, so it is the unsent one.
    database.Execute("UPDATE Gamescore SET fileName = 'events' WHERE year = 2019 AND day = 20");
    Play({2019, 1, 21});
    handler->AddGameData(20, 1, 1);
    // The month to clear runs from 15 January to 15 February with both ends included, so 14
    // January and 16 February stay. The stored date then moves on by that month, to midnight.
    Preferences::SetString(KEY, "2019-01-15T09:30:00Z");
    CleanUp({2020, 3, 20});
    EXPECT_THAT(DaysLeft(), ElementsAre("2019-01-14", "2019-02-16", "2020-01-20", "2019-01-20", "2019-01-21"));
    EXPECT_EQ(Preferences::GetString(KEY), "2019-2-15T00:00:00Z");
}

TEST_F(SignedInUserTest, TheCleanUpLeavesTheLatestPlaysOfALevelWhichItsAveragesAreMadeOf) {
    for (int index = 0; index < 7; ++index) {
        // All seven plays are sent and lie in the month to clear, so their dates alone would
        // delete them. The five latest, 22 to 26 January, stay.
        handler->AddGameScore({.index = index, .gameId = 1, .level = 3}, {2019, 1, 20 + index});
        handler->AddGameData(index + 1, 1, 3);
    }
    database.Execute("UPDATE Gamescore SET uploadStatus = 1");
    Preferences::SetString(KEY, "2019-01-15T09:30:00Z");
    CleanUp({2020, 3, 20});
    EXPECT_THAT(DaysLeft(), ElementsAre("2019-01-22", "2019-01-23", "2019-01-24", "2019-01-25", "2019-01-26"));
    EXPECT_EQ(RecentPlays::Of(1, 3).size(), 5u);
}

TEST_F(SignedInUserTest, TheCleanUpAlwaysLeavesADateThatItCanRead) {
    Play({2020, 1, 20});
    // An empty or impossible date, such as 31 February, is replaced by the present day. A month
    // after 31 January is cut to 28 February, the last day of that month in 2019.
    const std::pair<std::string, std::string> cases[] = {
        {"", "2020-03-20T00:00:00Z"},
        {"2019-2-31T00:00:00Z", "2020-03-20T00:00:00Z"},
        {"2019-01-31T00:00:00Z", "2019-2-28T00:00:00Z"},
        // Not due: the same year, no later month, the month not yet full.
        {"2020-01-15T00:00:00Z", "2020-01-15T00:00:00Z"},
        {"2018-11-15T00:00:00Z", "2018-11-15T00:00:00Z"},
        {"2019-02-20T00:00:00Z", "2019-02-20T00:00:00Z"},
    };
    for (const auto& [before, after] : cases) {
        Preferences::SetString(KEY, before);
        CleanUp({2020, 3, 20});
        EXPECT_EQ(Preferences::GetString(KEY), after) << before;
    }
    EXPECT_THAT(DaysLeft(), ElementsAre("2020-01-20"));
}

TEST_F(SignedInUserTest, TheCleanUpMovesTheClearDatesAndDeletesTheDailyScoresBetween) {
    // Both ends of the range go, 18 March 2020 and 1 January 2021. The new daily date lies 32 days
    // before the clean-up: 2 February less 32 days is 1 January.
    database.InsertAll<DailyGameScore>({{17, 3, 2020}, {18, 3, 2020}, {1, 12, 2020}, {1, 1, 2021}, {2, 1, 2021}});
    CleanUp({2021, 2, 2});
    EXPECT_THAT(database.Select<DailyGameScore>(),
                ElementsAre(DailyGameScore{17, 3, 2020}, DailyGameScore{2, 1, 2021}));
    EXPECT_THAT(handler->QueryUserData()->ToString(), testing::HasSubstr("Cleared Daily: 1/1/2021, Weekly: 15/3/2020"));
}

TEST_F(SignedInUserTest, OneLaterPartOfTheDateIsEnoughToMoveAClearDate) {
    CleanUp({2020, 3, 25});
    EXPECT_THAT(handler->QueryUserData()->ToString(),
                testing::HasSubstr("Cleared Daily: 22/2/2020, Weekly: 1/1/2020, Monthly: 3/2019"));
}

TEST_F(SignedInUserTest, WeeklyAndMonthlyScoresAreClearedAcrossTheTurnOfTheYear) {
    database.InsertAll<WeeklyGameScore>({{3, 11, 2019}, {29, 12, 2019}, {9, 2, 2020}, {16, 2, 2020}});
    database.InsertAll<MonthlyGameScore>({{10, 2019}, {11, 2019}, {2, 2020}, {3, 2020}});
    // Dates have to be compared as a whole: no month is both at least 11 and at most 2.
    handler->ClearWeeklyComponentScore(5, 11, 2019, 10, 2, 2020);
    handler->ClearMonthlyComponentScore(11, 2019, 2, 2020);
    // A range that ends before it starts deletes nothing, even where its months have rows.
    handler->ClearMonthlyComponentScore(3, 2020, 10, 2019);
    EXPECT_THAT(database.Select<WeeklyGameScore>(),
                ElementsAre(WeeklyGameScore{3, 11, 2019}, WeeklyGameScore{16, 2, 2020}));
    EXPECT_THAT(database.Select<MonthlyGameScore>(),
                ElementsAre(MonthlyGameScore{10, 2019}, MonthlyGameScore{3, 2020}));
}

TEST_F(SignedInUserTest, APeriodsScoresAreFoundAmongTheServers) {
    auto start = [](int day) { return DateTime(2020, 3, day).Format(UTC_TIME_FORMAT); };
    for (int day : {8, 15, 22}) {
        Profile::instance->lastWeeklyScore.push_back(
            {.Date = start(day), .behaviourMemoryScore = day, .behaviourSpatialScore = 50, .difficultyScore = 9});
    }
    for (int day : {8, 15, 22})
        EXPECT_EQ(handler->CheckWeekFromServer(start(day)), (WeeklyGameScore{day, 3, 2020, 0, day, 50}));
    // These days lie before, between and after the listed weeks. Only an exact start finds a
    // score.
    for (int day : {1, 9, 29}) EXPECT_FALSE(handler->CheckWeekFromServer(start(day)));
    EXPECT_FALSE(handler->CheckDayFromServer(start(8)));

    Profile::instance->lastMonthlyScore.push_back({.Date = start(1), .behaviourAttentionScore = 30});
    EXPECT_EQ(handler->CheckMonthFromServer(start(1)), (MonthlyGameScore{3, 2020, 30}));
}

}  // namespace
