/*
 * Checks that levels, best scores, statistics and play times agree between device and server,
 * whichever is ahead, and that a failed read never costs progress on either side. The tests put
 * progress on the server through `Tell` or on the device through `StatsOf` and the database, start
 * a download or a save, and compare the stored rows with the writes that the server received. The
 * recurring rule is that the client must have read the server's states before it may write its
 * own. Tests therefore script faults first and mend the server later, and that order is what they
 * examine.
 */
#include <fmt/core.h>

#include "gameframework/progress/main_game.h"
#include "records/behaviour/behaviour_tracking_game_class.h"
#include "records/database_handler.h"
#include "records/rows/game_best_component_score.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/gamestats_class.h"
#include "records/statistic_name.h"
#include "server/uploads/game_result.h"
#include "shell/popups/main_pop_up_handler.h"
#include "tests/server/results/results_fixture.h"
#include "tests/support/logged.h"

namespace {

using testing::ElementsAre;

const std::string STATE = Profile::API_USERGAMESTATE;

class ServerProgress : public ResultsFixture {
protected:
    ServerProgress() { SignInAndSettle(); }

    /// A play of half a minute on that day of March.
    void PlayedElsewhere(int day, int gameId, int level, float points) {
        // The play goes straight to the server, so the device learns of it by a download alone.
        // The memory score is a tenth of the points, which lets tests predict it: 800 points give
        // 80.
        const GameResult result{.gameId = gameId,
                                .timeplayed = DateTime(2026, 3, day).Format("yyyy-MM-ddT10:00:00Z"),
                                .completedTime = DateTime(2026, 3, day).Format("yyyy-MM-ddT10:00:30Z"),
                                .gameScore = points,
                                .memoryScore = points / 10,
                                .level = level};
        Tell(Profile::API_UPLOADRESULT, result.ToJson({}).ToText());
    }

    std::vector<std::string> Writes() {
        std::vector<std::string> writes;
        for (const ServerRequest& write : server.Received(STATE)) {
            // Reads of the same addresses are left out. What remains is the path after the common
            // part and the body, in order of arrival, such as `/1/levelUnlocked { "data": 3}`.
            if (write.method == "POST") writes.push_back(write.path.substr(STATE.size()) + " " + write.body);
        }
        return writes;
    }

    void SignOut() {
        // Clearing the user's files makes the next log-in start on an empty device, so whatever
        // shows up afterwards came from the server.
        Profile::instance->LogOut(Profile::UserFiles::Clear);
        UntilShown("LoginPanel");
    }

    // Bound by reference, so it follows `Profile::instance` if that is set anew.
    const Ref<Profile>& profile = Profile::instance;
};

TEST_F(ServerProgress, TheDownloadSettlesLevelsAndAFailedOneBringsNothingOfTheUserBefore) {
    // Game 1 has level 5 open but just 2 completed, which is raised to 4, the level before the
    // open one. Game 2 keeps its 7 although only 3 is open. An empty entry gives level 1, and a
    // game without an entry stays at 0.
    server.Script(STATE, {.body = R"({"data": {"1": {"levelUnlocked": 5, "levelCompleted": 2},
        "2": {"levelUnlocked": 3, "levelCompleted": 7, "showTutorial": true}, "3": {}}})"});
    server.Script(Profile::API_QUERYTIMEPLAYED, {.body = R"({"data": {"1": 500}})"});
    Finish(profile->LoadUpdatedData());
    EXPECT_THAT(std::span(MainGame::maxLevel).first(4), ElementsAre(5, 3, 1, 0));
    EXPECT_THAT(std::span(MainGame::completedLvl).first(4), ElementsAre(4, 7, 0, 0));
    // `guide` is the reverse of `showTutorial`: game 2 still wants the tutorial, so its flag is
    // false.
    EXPECT_TRUE(MainGame::guide[0] && !MainGame::guide[1]);
    // The server gives milliseconds and the device keeps seconds, so 500 becomes 0.5.
    EXPECT_EQ(MainGame::instance->StatsOf(1).timeSpent, 0.5f);

    server.Script(STATE, {.body = R"({"data": null})"});
    Finish(profile->LoadUpdatedData());
    EXPECT_TRUE(profile->HasReadStates()) << "an account without progress";

    Finish(profile->GetAllGameStates());
    SignOut();
    // The guest's own read fails, so the values checked below can come only from the defaults or,
    // wrongly, from the user before.
    server.Script(STATE, {.status = 500});
    profile->Guest();
    UntilScene("main");
    Wait(1);
    EXPECT_EQ(MainGame::instance->StatsOf(1).level, 1);
    EXPECT_EQ(MainGame::instance->StatsOf(1).timeSpent, 0);
}

TEST_F(ServerProgress, LevelsBestsAndTimesAreThereAgainOnAnEmptyDeviceForTheLastGameToo) {
    const int lastGame = MainGame::gameID.back();
    // The last game is included because a loop that ends one game too early would lose exactly
    // that one.
    for (int game : {1, lastGame}) {
        PlayedElsewhere(1, game, 2, 800.9f);
        PlayedElsewhere(2, game, 2, 300);
        MainGame::instance->SaveGameCompletedLevel(game, 2);
        MainGame::instance->SaveGameLevel(game, 3);
    }
    // The writes need time to arrive, as the log-out clears the local copy.
    Wait(2);
    SignOut();
    TypeAndLogIn(ANN);
    UntilSignedIn();
    for (int game : {1, lastGame}) {
        const MainGame::GameStats& stats = MainGame::instance->StatsOf(game);
        // The better play gives 800.9, stored without its fraction, and two plays of 30 seconds
        // give 60. Scores are indexed from 0, so level 2 is at 1.
        EXPECT_EQ(std::tuple(stats.level, stats.levelCompleted, stats.score[1], stats.timeSpent),
                  std::tuple(3, 2, 800.0f, 60.0f));
    }
    EXPECT_GT(MainGame::instance->StatsOf(1).behaviourscore[1], 0);
}

TEST_F(ServerProgress, TheTimeThatItTellsAfterAPlayIsStoredUnlessItStillLacksAnother) {
    PlayedElsewhere(1, 1, 1, 800);
    // The first round takes over the server's 30 seconds. Then 15 are added on the device alone,
    // so in the second round the server still answers 30 and the local 45 must survive.
    for (float time : {30, 45}) {
        Finish(MainGame::instance->UpdateGameTime(1));
        OpenScene("main");
        EXPECT_EQ(DatabaseHandler::instance->QueryGameStat(1)->timeSpent, time);
        MainGame::instance->AddGameTime(1, 15);
    }
}

TEST_F(ServerProgress, OnlyWhatTheServerHasDeliveredReplacesTheDevicesProgressButNoHigherBest) {
    PlayedElsewhere(1, 1, 1, 800);
    PlayedElsewhere(2, 1, 2, 800);
    Tell(STATE + "/1/levelUnlocked", R"({"data": 7})");
    // The device is ahead in the best of level 1 and in time, the server in the best of level 2
    // and in the open level. Each figure must therefore be merged by itself.
    MainGame::instance->StatsOf(1) = {.level = 3, .levelCompleted = 2, .score = {900, 500}, .timeSpent = 99};
    MainGame::instance->SaveDatabase(0);
    auto download = [&] {
        Finish(profile->LoadUpdatedData());
        Wait(2);
        const GamestatsClass stored = DatabaseHandler::instance->QueryGameStat(1).value();
        return std::tuple(stored.level, stored.score_level[0], stored.score_level[1], stored.timeSpent);
    };

    // A page of HTML that arrives as a success must count as not delivered, just like the 500.
    for (const ServerFault& fault : {ServerFault{.status = 500}, ServerFault{.body = "<html>Welcome</html>"}}) {
        server.Script("/api/common", fault);
        EXPECT_EQ(download(), std::tuple(3, 900.0f, 500.0f, 99.0f));
        EXPECT_THAT(Writes(), testing::IsEmpty()) << "level 3 must not replace the server's 7";
    }
    server.Mend();
    // Level 7 and the 800 come from the server, while 900 beats its 800 and 99 seconds beat its
    // 60.
    EXPECT_EQ(download(), std::tuple(7, 900.0f, 800.0f, 99.0f));
}

TEST_F(ServerProgress, WhileTheStatesAreUnreadNoWriteLowersTheServersLevels) {
    Tell(STATE + "/1/levelCompleted", R"({"data": 6})");
    Tell(STATE + "/1/levelUnlocked", R"({"data": 7})");
    // Passing level 1 would write 1 as completed and 2 as unlocked, both below the server's 6 and
    // 7.
    auto passFirstLevel = [&] {
        MainGame::instance->SaveGameCompletedLevel(1, 1);
        MainGame::instance->SaveGameLevel(1, 2);
        Wait(4);
    };
    // The replies fail at different depths: no success, broken JSON, a list instead of an object,
    // no "data", a game that is a list and a level that is a list. Taking one of them for an empty
    // account would let the low levels through.
    for (const ServerFault& fault : {ServerFault{.status = 500},
                                     {.body = R"({"data": {"1": {"lev)"},
                                     {.body = "[]"},
                                     {.body = "{}"},
                                     {.body = R"({"data": {"1": [1]}})"},
                                     {.body = R"({"data": {"1": {"levelUnlocked": [7]}}})"}}) {
        SCOPED_TRACE(fault.body.value_or("500"));
        server.ForgetReceived();
        server.Script(STATE, fault);
        Finish(profile->LoadUpdatedData());
        passFirstLevel();
        EXPECT_THAT(Writes(), testing::IsEmpty());

        server.Mend();
        passFirstLevel();
        // With the states readable again, the same step writes the server's own 6 and 7. The check
        // for emptiness is needed because `Each` also holds for an empty list.
        EXPECT_THAT(Writes(), testing::AllOf(testing::Not(testing::IsEmpty()),
                                             testing::Each(testing::AnyOf(R"(/1/showTutorial { "data": False})",
                                                                          R"(/1/levelCompleted { "data": 6})",
                                                                          R"(/1/levelUnlocked { "data": 7})"))));
    }
}

TEST_F(ServerProgress, ARefusedFirstReadOfASceneCostsTheSessionOnlyIfTheTokenIsAtFault) {
    for (int status : {500, 404, 401}) {
        // Entering the scene anew gives each status its own first read. The pop-up is looked up
        // afterwards through `Current()`, not kept from an earlier round.
        OpenScene("main");
        server.Script(STATE, {.status = status});
        const ::Run read = profile->StartRoutine(profile->GetAllGameStates());
        Wait(4);
        // A 401 puts the token in doubt and forces a log-out; 500 and 404 leave the session alone.
        // The read ends in each case instead of waiting for the user.
        EXPECT_EQ(MainPopUpHandler::Current()->pop_forceLogout->IsShown(), status == 401) << status;
        EXPECT_FALSE(read.IsRunning()) << status;
    }
}

TEST_F(ServerProgress, ADeviceThatIsAheadWritesOnlyTheGamesThatWereBegun) {
    MainGame::instance->StatsOf(1) = {.level = 2, .levelCompleted = 1, .score = {10}, .guide = true};
    // Game 2 is left out on purpose: it was not begun, so no write may mention it, and its guide
    // flag must still be false after the second download.
    MainGame::instance->StatsOf(3) = {.level = 3, .levelCompleted = 2, .score = {10}, .guide = true};
    MainGame::instance->SaveDatabase(0);
    Finish(profile->LoadUpdatedData());
    Wait(3);
    // Within a game the tutorial flag goes first, then the completed level, then the open one. A
    // finished guide is written as `showTutorial` False.
    EXPECT_THAT(Writes(), ElementsAre(R"(/1/showTutorial { "data": False})", R"(/1/levelCompleted { "data": 1})",
                                      R"(/1/levelUnlocked { "data": 2})", R"(/3/showTutorial { "data": False})",
                                      R"(/3/levelCompleted { "data": 2})", R"(/3/levelUnlocked { "data": 3})"));
    Finish(profile->LoadUpdatedData());
    EXPECT_FALSE(MainGame::instance->StatsOf(2).guide);
}

TEST_F(ServerProgress, OnlyNewBestsGoOutAndTheServersComeIn) {
    // 7 is new and 9 is better, so both go out; 5 is below the 9 and stays on the device.
    for (int offer : {7, 9, 5}) {
        DatabaseHandler::instance->UpdateHighestStatistic(1, 3, "TilePairsCleared", offer, false);
        Wait(1);
    }
    EXPECT_THAT(Writes(),
                ElementsAre(R"(/1/l_3_TilePairsCleared { "data": 7})", R"(/1/l_3_TilePairsCleared { "data": 9})"));

    std::vector<std::pair<int, std::string>> bests;
    for (int game : MainGame::gameID) {
        for (int position : {0, 1}) {
            const StatisticName name = MainGame::GetStatisticName(game, position);
            if (name != StatisticName::None) bests.emplace_back(game, NameOf(name));
        }
    }
    // Each table must supply two statistics; a name that is missing or wrongly mapped would make
    // the count differ.
    EXPECT_EQ(bests.size(), 2 * BehaviourTrackingGameClass::Tables().size());
    auto fieldOf = [](int game, const std::string& name) { return fmt::format("{}/{}/l_4_{}", STATE, game, name); };
    for (const auto& [game, name] : bests) Tell(fieldOf(game, name), R"({"data": 12})");
    Finish(profile->LoadUpdatedData());
    for (const auto& [game, name] : bests) {
        // The server's 12 came in with the download, so the lower offer of 3 must change neither
        // the row on the device nor the field on the server.
        DatabaseHandler::instance->UpdateHighestStatistic(game, 4, name, 3, false);
        Wait(0.1f);
        EXPECT_EQ(DatabaseHandler::instance->QueryGameBestStatistic(game, 4, name).value().statisticData, 12) << name;
        EXPECT_EQ(Ask(fieldOf(game, name)).body, R"({"data":12})") << name;
    }
}

TEST_F(ServerProgress, ABestThatCouldNotBeSentGoesOutOnceTheServersAreKnown) {
    Tell(STATE + "/1/l_3_TilePairsCleared", R"({"data": 9})");
    server.Script(STATE, {.status = 500});
    Finish(profile->LoadUpdatedData());
    // The server holds 9 for level 3 and has no value for level 4, so of these two just the second
    // deserves to be sent.
    DatabaseHandler::instance->UpdateHighestStatistic(1, 3, "TilePairsCleared", 7, false);
    DatabaseHandler::instance->UpdateHighestStatistic(1, 4, "TilePairsCleared", 5, false);
    Wait(4);
    server.Mend();
    // The server answers again, but its states have not been read since the failure. Sending now
    // could replace the 9 with 7, so both bests wait.
    Finish(DatabaseHandler::instance->UpdateLatestStatistic());
    Wait(1);
    EXPECT_THAT(Writes(), testing::IsEmpty()) << "the server may hold better ones";

    // This download makes the 9 known. The 7 is then dropped and the 5 goes out.
    Finish(profile->LoadUpdatedData());
    Finish(DatabaseHandler::instance->UpdateLatestStatistic());
    Wait(1);
    EXPECT_THAT(Writes(), ElementsAre(R"(/1/l_4_TilePairsCleared { "data": 5})"));
}

TEST_F(ServerProgress, APlayLowersNothingThatAnotherDeviceHasRaisedSinceTheLogIn) {
    // These values arrive after the log-in has read the states, so what the client remembers is
    // out of date. It has to ask again before it writes level 2 or the best of 5.
    Tell(STATE + "/1/levelUnlocked", R"({"data": 7})");
    Tell(STATE + "/1/l_1_TilePairsCleared", R"({"data": 9})");
    DatabaseHandler::instance->UpdateHighestStatistic(1, 1, "TilePairsCleared", 5, false);
    MainGame::instance->SaveGameLevel(1, 2);
    Wait(2);
    EXPECT_EQ(Ask(STATE + "/1/levelUnlocked").body, R"({"data":7})");
    EXPECT_EQ(Ask(STATE + "/1/l_1_TilePairsCleared").body, R"({"data":9})");
}

TEST_F(ServerProgress, WhatIsSentBeforeALogOutLowersNothingThatAnotherDeviceHasRaised) {
    server.Script(STATE, {.status = 500});
    for (int game : {1, 2}) {
        MainGame::instance->SaveGameLevel(game, 3);
        DatabaseHandler::instance->UpdateHighestStatistic(game, 1, NameOf(MainGame::GetStatisticName(game, 0)), 7,
                                                          false);
    }
    // The attempts made during the fault must be over before the server is mended; a late repeat
    // would otherwise mix with the writes that are examined.
    Wait(8);
    server.Mend();
    server.ForgetReceived();
    // Only game 1 is raised from elsewhere. Its level 3 and best of 7 are now too low and are held
    // back, while those of game 2 go out in full.
    Tell(STATE + "/1/levelUnlocked", R"({"data": 7})");
    Tell(STATE + "/1/l_1_TilePairsCleared", R"({"data": 9})");
    Finish(profile->SendUnsentProgress());
    EXPECT_THAT(Writes(), ElementsAre(R"(/2/showTutorial { "data": False})", R"(/2/levelCompleted { "data": 0})",
                                      R"(/2/levelUnlocked { "data": 3})", R"(/2/l_1_ContinuousConnect { "data": 7})"));
}

TEST_F(ServerProgress, TheServersBestPlaysGiveTheBestComponentScoresOfTheirLevels) {
    const Ref<DatabaseHandler> records = DatabaseHandler::instance;
    PlayedElsewhere(1, 1, 2, 800);
    PlayedElsewhere(2, 5, 10, 300);
    // The device already has 90 for game 5, and the server's play gives just 30, a tenth of 300.
    // For game 1 the server's 80 meets no local score and is taken over.
    records->UpdateBestComponentScore(5, 10, "Memory", 90, 0, 0, false);
    Finish(records->UpdateLatestBestComponentScore());
    EXPECT_EQ(records->QueryGameBestComponent(1, 2, "Memory").value().behaviourScore, 80);
    EXPECT_EQ(records->QueryGameBestComponent(5, 10, "Memory").value().behaviourScore, 90);
    EXPECT_FALSE(records->QueryGameBestComponent(2, 3, "Memory"));
}

TEST_F(ServerProgress, TheFirstHighScoreOfTheProfileIsLoggedOrThatItCouldNotBeRead) {
    // The score is written directly in front of the message, so 41 gives "41LOAD SUCCESS". A
    // failed read must log the other line rather than a score of 0.
    const std::pair<ServerFault, const char*> CASES[] = {
        {{.body = R"({"profile": {"HISCORE": {"0_0": 41}}})"}, "41LOAD SUCCESS"}, {{.status = 500}, "LOAD FAIL"}};
    for (const auto& [reply, line] : CASES) {
        server.Script(Profile::API_UPDATEUSERINFO, reply);
        Finish(profile->LoadGameData());
        EXPECT_EQ(Logged(line + std::string(" -> Game Data")), 1);
    }
}

TEST_F(ServerProgress, AFieldComesBackAsWhatItWas) {
    auto read = [&](const std::string& field) {
        Finish(profile->GetGamestate(1, field));
        // A read leaves its result in two members, text and number; they are joined here so that a
        // value left in the wrong one shows up as well.
        return profile->gameStateData + "/" + std::to_string(profile->gameStateDataInt);
    };
    // A text wins over the number passed with it, so the 4 is not stored. With an empty text the
    // number is stored, even -1. An unknown field reads as empty and 0, with no trace of the read
    // before.
    Finish(profile->UpdateGamestate(1, "note", "a \"True\" b", 4));
    Finish(profile->UpdateGamestate(1, "count", "", -1));
    EXPECT_EQ(read("note"), "a \"True\" b/0");
    EXPECT_EQ(read("count"), "/-1");
    EXPECT_EQ(read("showTutorial"), "True/0");
    EXPECT_EQ(read("unknown"), "/0");
    Finish(profile->GetGamestateAll(1));
    EXPECT_THAT(profile->tmpjsonGame, testing::HasSubstr(R"("count":-1)"));
}

TEST_F(ServerProgress, AnUnreachableStateCostsAWriteNothingAndAReadTheSession) {
    const Ref<Object> popUp = MainPopUpHandler::Current()->pop_errorLogout;
    server.Script(STATE, {.status = 504});
    Finish(profile->UpdateGamestate(1, "levelUnlocked", "", 2));
    // One sending and ten repeats, after which the write simply ends.
    EXPECT_EQ(server.Count(STATE), 11);
    EXPECT_FALSE(popUp->IsShown());

    const ::Run read = profile->StartRoutine(profile->GetAllGameStates());
    Wait(4);
    // The read adds another eleven requests. It then stays running behind the pop-up, so it is
    // started as a routine here; `Finish` would wait for its end.
    EXPECT_EQ(server.Count(STATE), 22);
    EXPECT_TRUE(popUp->IsShown() && read.IsRunning());
}

TEST_F(ServerProgress, TheHistoryComesPageByPageAndAFailedPageIsEmpty) {
    // Points equal the day, so the order of results can be read from the scores. Odd days go to
    // game 2 and even days to game 1.
    for (int day = 1; day <= 6; ++day) PlayedElsewhere(day, 1 + day % 2, 1, static_cast<float>(day));
    auto page = [&](int offset) {
        Finish(profile->QueryAllResults(3, offset, "dateTimePlayed", "desc", "2026-03-02T10:00:00Z", ""));
        const Json reply = Json::Parse(profile->tmpjsonGame).value_or(Json());
        std::string days;
        for (const Json& result : reply["data"].Items()) days += result["gameScore"].AsString();
        return days + " of " + reply["total"].AsString();
    };
    // The start on 2 March at 10:00 includes the play of that very moment, which leaves days 2 to
    // 6. In descending order the first page holds 6, 5 and 4, the second 3 and 2. `total` counts
    // the whole period, not the page.
    EXPECT_EQ(page(0), "654 of 5");
    EXPECT_EQ(page(3), "32 of 5");
    // Colons are escaped, and the empty end date is left out of the query altogether.
    EXPECT_EQ(server.Received(Profile::API_QUERYRESULT).back().target,
              "/api/common/queryGameResults?max=3&offset=3&sort=dateTimePlayed&order=desc"
              "&startDate=2026-03-02T10%3A00%3A00Z");

    // Game 2 was played on days 1, 3 and 5. The latest two are 5 and 3, and the single result kept
    // is the second of them.
    Finish(profile->QueryResult(2, 2, 0, "dateTimePlayed", "desc", "", "", 1, true));
    EXPECT_EQ(profile->tmpHighScore.size(), 2u);
    EXPECT_EQ(profile->tmpQueryscore.value().gameScore, 3);

    // The body of a failed reply must not be used, so not even its total of 0 appears.
    server.Script(Profile::API_QUERYRESULT, {.status = 500, .body = R"({"total": 0})"});
    EXPECT_EQ(page(0), " of ");
}

TEST_F(ServerProgress, OneGamesScoresAndTimeAreThoseOfItsLevelAndPeriod) {
    PlayedElsewhere(1, 1, 10, 500);
    PlayedElsewhere(2, 1, 10, 200);
    PlayedElsewhere(3, 1, 10, 300);
    PlayedElsewhere(4, 1, 1, 900);
    PlayedElsewhere(5, 2, 10, 999);

    Finish(profile->GetHighestScore(1, "2026-03-02", ""));
    // The 500 lies before the start date, the 900 belongs to level 1 and the 999 to another game,
    // which leaves 300. Level 10 is at index 9, and a level without a play holds -1.
    EXPECT_EQ(profile->highestscore[9].gameScore, 300);
    EXPECT_EQ(profile->highestscore[1].gameScore, -1);
    Finish(profile->GetLatestScore(1, 10, 2, "behaviourMemoryScore", "", ""));
    // The latest comes first: 300 and 200 points give memory scores of 30 and 20.
    EXPECT_THAT(profile->latestscore.value(), ElementsAre(30, 20));
    Finish(profile->GetTimeplayed(1, "", "2026-03-04"));
    // The end date is taken as the start of that day, so the play at 10:00 on the 4th is left out
    // and three plays of 30 seconds remain.
    EXPECT_EQ(profile->timeplayed, 90);

    server.GoAway();
    Finish(profile->GetHighestScoreAllGames(1));
    // Without a server the entries are still there, filled with -1, so a reader may index them.
    EXPECT_EQ(profile->allHighScores.at(24)[9].behaviourMultiTaskScore, -1);
}

TEST_F(ServerProgress, AnAggregationReplacesThatOfItsPeriod) {
    // The second value is lower on purpose: an aggregation is replaced by the newer one, whereas a
    // best would have kept the 9.
    for (int attention : {9, 1}) {
        profile->UpdateAnalyicsData("week", attention, 2, 3, 4, 5, "2026-03-01", "2026-03-07");
        Wait(1);
    }
    EXPECT_EQ(server.Received(Profile::API_UPDATEANALYSISDATA).back().body,
              R"({ "granularity": "week","startDate": "2026-03-01","endDate": "2026-03-07",)"
              R"("behaviourAttentionScore": 1,"behaviourMemoryScore": 2,"behaviourSpatialScore": 3,)"
              R"("behaviourDecisionScore": 4,"behaviourMultiTaskScore": 5,"userId": 1})");
    for (const char* granularity : {"week", "day"}) Finish(profile->GetAnalysisScore(granularity, "", ""));
    ASSERT_EQ(profile->lastWeeklyScore.size(), 1u);
    EXPECT_EQ(profile->lastWeeklyScore[0].Date, "2026-03-01");
    EXPECT_EQ(profile->lastWeeklyScore[0].behaviourAttentionScore, 1);
    EXPECT_TRUE(profile->lastDailyScore.empty());
}

using ServerProgressAfterAnOfflineStart = ResultsFixture;

TEST_F(ServerProgressAfterAnOfflineStart, ALevelIsOpenForGoodInTheFrameInWhichItIsReached) {
    AnnWasHere();
    server.GoAway();
    LiveUntilKilled([&] {
        Launch();
        UntilScene("main");
        Wait(1);
        MainGame::instance->StatsOf(1).score[0] = 10;
        // No frame may follow this call, since a save put off until the next frame would be lost
        // when the process is killed. The second launch has no server either, so level 2 can come
        // from the device alone.
        MainGame::instance->SaveGameLevel(1, 2);
    });
    Launch();
    UntilScene("main");
    Wait(1);
    EXPECT_EQ(MainGame::instance->StatsOf(1).level, 2);
}

TEST_F(ServerProgressAfterAnOfflineStart, AWriteOfLevelsAsksTheServerFirst) {
    AnnWasHere();
    server.GoAway();
    Launch();
    UntilScene("main");
    server.ComeBack();
    Tell(STATE + "/1/levelUnlocked", R"({"data": 7})");
    // The start was offline, so the server's states are unread when level 2 is saved. The client
    // has to fetch the 7 first, and each write to this address must carry it.
    MainGame::instance->SaveGameLevel(1, 2);
    Wait(2);
    EXPECT_THAT(server.Received(STATE + "/1/levelUnlocked"),
                testing::AllOf(testing::Not(testing::IsEmpty()),
                               testing::Each(testing::Field(&ServerRequest::body, R"({ "data": 7})"))));
}

}  // namespace
