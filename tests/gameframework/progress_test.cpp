/*
 * Checks what is kept of a player's plays and what the catalogue says about the games. Plays go in
 * through MainGame, and the results are read back from its statistics and from the database.
 * ProgressTest signs in while it is constructed, so its tests find both ready.
 */
#include "engine/core/log.h"
#include "engine/text/date_time.h"
#include "gameframework/progress/level_result.h"
#include "gameframework/spare/state_machine/game_record_scores.h"
#include "records/database_handler.h"
#include "records/rows/game_best_component_score.h"
#include "records/rows/gamestats_class.h"
#include "server/profile.h"
#include "tests/gameframework/play_fixture.h"
#include "tests/support/logged.h"
#include "tests/support/signed_in.h"

class ProgressTest : public PlayFixture {
protected:
    ProgressTest() { SignIn(); }

    void Save(float points, int memory) {
        Wait(1);
        MainGame::instance->SaveGameScore(
            {.gameID = BareGame::ID, .score = points, .memory = memory, .level = 1, .end = DateTime::UtcNow()});
    }
};

TEST_F(ProgressTest, PlaysAreCountedAndOnlyBetterScoresBecomeBests) {
    Save(300.9f, 80);
    Save(120, 95);

    Ref<DatabaseHandler> database = DatabaseHandler::instance;
    std::vector<Gamescore> plays = database->QueryGameScoreCommand(BareGame::ID, 1, 0, 99);
    ASSERT_EQ(plays.size(), 2u);
    EXPECT_EQ(plays[0].index, 0);
    EXPECT_EQ(plays[1].index, 1);
    // 300.9 is kept as 300, its fraction cut, and the later 120 does not replace it. The memory of
    // that weaker play does become the best, 95 over 80, because each best is judged on its own.
    EXPECT_EQ(Progress().score[0], 300);
    EXPECT_LE(Progress().score[1], 0);
    EXPECT_EQ(database->QueryGameBestComponent(BareGame::ID, 1, "Memory").value().behaviourScore, 95);
    EXPECT_FALSE(database->QueryGameBestComponent(BareGame::ID, 1, "Attention"));
}

TEST_F(ProgressTest, ADownloadNeverLowersALevelAndMayBeShorterThanTheCatalogue) {
    Save(300, 80);
    MainGame::instance->SaveGameLevel(BareGame::ID, 4);
    // Fills the lists as a download would. The bare game is the fifth entry: its level 2 is below
    // the saved 4 and must lose, while its time of 55 is taken over. The lists for completed
    // levels and EEG scores end before that entry, so Load has to cope with missing values.
    MainGame::maxLevel = {7, 1, 1, 1, 2};
    MainGame::completedLvl = {6};
    MainGame::timespent = {0, 0, 0, 0, 55};
    MainGame::score.assign(50, 410);
    MainGame::eegScore.clear();
    MainGame::instance->Load();

    GamestatsClass stored = DatabaseHandler::instance->QueryGameStat(BareGame::ID).value();
    EXPECT_EQ(stored.level, 4);
    EXPECT_EQ(stored.timeSpent, 55);
    EXPECT_EQ(stored.score_level[0], 410);
    EXPECT_EQ(stored.EEGscore_level[0], 0);
    EXPECT_EQ(MainGame::instance->StatsOf(1).level, 7);
    EXPECT_EQ(MainGame::instance->StatsOf(1).levelCompleted, 6);
    EXPECT_EQ(Logged("Update Latest Profile data to server!"), 1);
}

TEST_F(ProgressTest, TheDeviceCountsPlayTimeOnlyWhileTheServerCannot) {
    // The online round must come first: the time is not reset in between, so it would otherwise
    // find the 42 of the offline round.
    for (bool offline : {false, true}) {
        Profile::b_Offline = offline;
        MainGame::instance->StartRoutine(MainGame::instance->SaveGameTime(BareGame::ID, 42));
        Wait(1);
        EXPECT_EQ(Progress().timeSpent, offline ? 42 : 0);
    }
    // GetGameTime is checked by the line it logs, which is entry 0 only once the earlier ones are
    // forgotten.
    Log::ForgetRecent();
    MainGame::instance->GetGameTime(BareGame::ID);
    EXPECT_EQ(Log::Recent().at(0).text, "42");
}

TEST_F(ProgressTest, TheCatalogueKnowsWhatEachGameTrains) {
    EXPECT_EQ(MainGame::GetGameCode(5), "GPLT");
    EXPECT_EQ(MainGame::gameType.size(), MainGame::gameID.size());
    EXPECT_EQ(MainGame::gameType.at(4), 9);
    // The mean of 50 and 91 is 70.5, which gives 70 without its fraction; the three 7s would pull
    // it far down if they counted. An unknown game gives -1.
    EXPECT_EQ(MainGame::CalculateBehaviourScore(5, 50, 91, 7, 7, 7), 70);
    EXPECT_EQ(MainGame::CalculateBehaviourScore(99, 50, 91, 7, 7, 7), -1);
}

TEST(CatalogueTablesTest, EachReachesFromItsFirstEntryToItsLastAndNoFurther) {
    // The lists probe the first and last valid index and the one just outside each, where the
    // answer is an empty name or no tips.
    const std::pair<int, const char*> COMPONENTS[] = {{-1, ""}, {0, "Attention"}, {4, "Multitasking"}, {5, ""}};
    const std::pair<int, const char*> MONTHS[] = {{0, ""}, {1, "Jan"}, {12, "Dec"}, {13, ""}};
    const std::pair<int, int> TIPS[] = {{0, 0}, {1, 2}, {2, 6}, {25, 2}, {26, 0}};
    for (auto [index, name] : COMPONENTS) EXPECT_EQ(MainGame::GetComponentName(index), name);
    for (auto [month, name] : MONTHS) EXPECT_EQ(MainGame::CheckMonth(month), name);
    for (auto [game, count] : TIPS) EXPECT_EQ(MainGame::GetGameTipCount(game), count) << game;
}

using CategoryListsTest = DriverFixture;

TEST_F(CategoryListsTest, HoldTheIdsOfTheGamesThatTheMenuShows) {
    SignInAsGuest(*this);

    EXPECT_EQ(MainGame::instance->GetCategory(1), std::vector{3});
    EXPECT_TRUE(MainGame::instance->GetGameIDsPerCategory(5).empty());
}

TEST(TimezoneTest, IsWrittenAsTheServerExpectsIt) {
    // With -03:30 the minutes must come out as 30 without a sign of their own, and UTC has no sign
    // at all.
    const std::pair<const char*, const char*> cases[] = {
        {"+05:30", "GMT+05:30"}, {"-03:00", "GMT-03:00"}, {"-03:30", "GMT-03:30"}, {"UTC", "GMT00:00"}};
    for (auto [zone, text] : cases) {
        DateTime::SetTimeZone(zone);
        EXPECT_EQ(Game::GetTimezone(), text);
        EXPECT_EQ(GameRecordScores::GetTimezone(), text);
    }
}
