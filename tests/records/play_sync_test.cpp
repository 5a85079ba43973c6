/*
 * Runs the synchronisation of plays in the real main menu against a scripted server and compares
 * what both sides hold afterwards. A test first places plays with OnServer, OnDevice or OnBoth,
 * then calls Sync, which starts the handler's routine and waits for b_update. The results are read
 * from the device's database and from the requests that the server received. BeginSync forgets the
 * earlier requests, so counts refer to the latest synchronisation. Faults that are scripted on the
 * server stay until they have been used up or Mend is called.
 */
#include <gmock/gmock.h>

#include "analytics/recent_plays.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "engine/net/requests.h"
#include "engine/storage/files.h"
#include "engine/storage/json.h"
#include "gameframework/progress/main_game.h"
#include "records/behaviour/tilvane_table.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/game_data.h"
#include "server/profile.h"
#include "server/uploads/file_handler.h"
#include "shell/widgets/loading/loading_bar_instances.h"
#include "shell/widgets/loading/synchroize_animation.h"
#include "tests/records/server_plays.h"
#include "tests/support/session_fixture.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

// The plays' ages are counted back from this fixed moment, so the dates and day numbers expected
// below hold whenever the tests run.
const DateTime NOW(2024, 6, 20, 12, 0);
const std::string HISTORY = Profile::API_QUERYRESULT;

DateTime DaysAgo(int days) { return NOW.AddDays(-days); }

/// A guest in the real main menu, whose first synchronisation has found nothing.
class PlaySyncTest : public SessionFixture {
protected:
    void SetUp() override {
        // The clock has to be set before the log-in, whose first synchronisation already depends
        // on the date.
        Clock::SetWallTime(NOW.UnixMilliseconds());
        SignInAsGuest(*this);
        Wait(1.5f);
        records = DatabaseHandler::instance;
    }

    void OnServer(const Gamescore& play) { PostPlay(server, Profile::instance->d_token->m_Data, play); }
    void OnDevice(const Gamescore& play) { database.Insert(play); }
    // Takes a copy, because only the device's row is marked as sent; the server gets the play as
    // it was passed in.
    void OnBoth(Gamescore play) {
        OnServer(play);
        play.uploadStatus = 1;
        OnDevice(play);
    }

    void BeginSync() {
        server.ForgetReceived();
        records->StartRoutine(records->CheckSynchroize());
    }
    void Sync() {
        BeginSync();
        // The progress tab must be blocked as soon as the routine has started, or a user could
        // open it while the plays are still changing.
        EXPECT_FALSE(CanTap(Shown("TabProgress")));
        WaitUntil([] { return DatabaseHandler::b_update; }, "the synchronisation's end");
        ExpectFreeScreen();
    }
    void ExpectFreeScreen() {
        // Two frames let the loading display react to the end before it is examined.
        RunFrames(2);
        EXPECT_FALSE(Scenes::Find<loadingBarInstances>()->StopsInput());
        EXPECT_EQ(SynchroizeAnimation::instance->c_grp->alpha, 0);
    }

    /// The completion times, in the order of posting.
    std::vector<std::string> Posted() {
        std::vector<std::string> times;
        for (const ServerRequest& post : server.Received(Profile::API_UPLOADRESULT)) {
            times.push_back(post.JsonBody()["dateTimeCompleted"].AsString());
        }
        return times;
    }
    std::vector<int> Indices(int game, int level) {
        std::vector<int> indices;
        // The order is by time and not by index, so a play that was numbered out of turn shows up
        // as a wrong sequence.
        for (const Gamescore& row :
             database.Select<Gamescore>("gameId = ? AND level = ? ORDER BY completionDate", {game, level})) {
            indices.push_back(row.index);
        }
        return indices;
    }

    Ref<DatabaseHandler> records;
    Database& database = DatabaseThread::_connection;
};

TEST_F(PlaySyncTest, AnEmptyDeviceIsFilledFromTheServer) {
    // The play of 800 days ago must come too, since an empty device takes the whole history. The
    // one of game 99 is left out, which leaves five of the six.
    for (auto [days, game, level] : {std::tuple{800, 1, 1}, {8, 2, 1}, {7, 1, 2}, {6, 1, 1}, {5, 2, 1}, {4, 99, 1}}) {
        Gamescore play = PlayEndingAt(DaysAgo(days), game, level);
        play.behaviourSpatialScore = 60;
        OnServer(play);
    }
    Sync();

    EXPECT_EQ(database.Count<Gamescore>(), 5);
    EXPECT_EQ(database.Count<Gamescore>("uploadStatus = 1"), 5);
    EXPECT_THAT(Indices(1, 1), ElementsAre(0, 1));
    EXPECT_THAT(Indices(1, 2), ElementsAre(0));
    EXPECT_THAT(Indices(2, 1), ElementsAre(0, 1));
    // The first number is the count of plays, one more than the highest index: game 1 has the
    // indices 0 and 1 on level 1, hence 2.
    EXPECT_THAT(database.Select<GameData>(),
                UnorderedElementsAre(GameData{2, 1, 1}, GameData{1, 1, 2}, GameData{2, 2, 1}));
    // The same scores give a different behaviourScore in each game: for game 2 it is the spatial
    // score of 60 set above, for game 1 it is not.
    EXPECT_EQ(database.First<Gamescore>("gameId = 1", {})->behaviourScore, 80) << "it trains memory";
    EXPECT_EQ(database.First<Gamescore>("gameId = 2", {})->behaviourScore, 60) << "it trains spatial skills";
    EXPECT_EQ(records->QueryUserData()->daily_day, 12);
    EXPECT_TRUE(CanTap(Shown("TabProgress")));
}

TEST_F(PlaySyncTest, AfterALogOutTheOldPlaysComeHoweverTheFirstExchangeGoes) {
    // Each beginning disturbs the first exchange after the log-in in its own way. The plays are on
    // the server from before the first log-out, so every round has to fetch the same six again.
    const std::pair<const char*, std::function<void()>> beginnings[] = {
        {"undisturbed", [] {}},
        {"without the server's list, and played on",
         [&] {
             // The list must be spoilt before the main scene comes up, and mended only after a new
             // play has been stored. The device is then no longer empty, yet still lacks its
             // history.
             server.Script(HISTORY, {.body = "[]"});
             UntilScene("main");
             Wait(2);
             OnDevice(PlayEndingAt(NOW));
             server.Mend();
         }},
        {"broken off",
         [&] {
             // IsOpen is asked first, because the new user's database may not be open yet.
             // Stopping after the first plays leaves a history that is only partly stored.
             WaitUntil([&] { return database.IsOpen() && database.Count<Gamescore>() > 0; }, "the first plays");
             records->StopAllProcess();
         }},
    };
    for (int game : {1, 2}) {
        for (int days : {900, 400, 30}) OnServer(PlayEndingAt(DaysAgo(days), game));
    }
    for (const auto& [name, begin] : beginnings) {
        SCOPED_TRACE(name);
        Profile::instance->LogOut(Profile::UserFiles::Clear);
        UntilShown("GuestButton");
        Wait(1);
        Tap("GuestButton");
        begin();
        UntilScene("main");
        Wait(2);
        Sync();
        // The dates are compared as text. 30 days ago is 21 May and counts, while the play made in
        // the second round ends on 20 June and is kept out.
        EXPECT_EQ(database.Count<Gamescore>("gameId = 1 AND completionDate < '2024-06'"), 3);
        EXPECT_EQ(database.Count<Gamescore>("gameId = 2 AND completionDate < '2024-06'"), 3);
    }
}

TEST_F(PlaySyncTest, TheResendTakesRecentPlaysAndTheMergeTheOthers) {
    // Three unsent plays that differ in what decides who sends them: one is too old for the
    // resend, one has no start time, and one is recent and complete.
    Gamescore old = PlayEndingAt(DaysAgo(40));
    Gamescore undated = PlayEndingAt(DaysAgo(5));
    undated.Date.clear();
    Gamescore recent = PlayEndingAt(DaysAgo(3));
    recent.fileName = "20240617-120000-01-1-1";
    // This name begins with the whole name of the play's own file, so a search by prefix would
    // take it as well.
    const std::string otherFile = FileHandler::FILEPATH() + recent.fileName + "0.kvtx";
    Files::Write(FileHandler::FILEPATH() + recent.fileName + ".kvtx", "its own");
    Files::Write(otherFile, "another play's");
    for (const Gamescore& play : {old, undated, recent}) OnDevice(play);
    Sync();

    // The resend comes first with the recent play. The merge follows with the other two, the older
    // one before the younger.
    EXPECT_THAT(Posted(), ElementsAre(recent.completionDate, old.completionDate, undated.completionDate));
    EXPECT_EQ(records->returnNotUploadedNumber(), 0);
    // The play without a start time has been given its completion time instead.
    EXPECT_EQ(database.Count<Gamescore>("Date = completionDate"), 1);
    EXPECT_THAT(server.Received("/api/common/gameResult"),
                ElementsAre(testing::Field(&ServerRequest::body, "its own")));
    EXPECT_TRUE(Files::Exists(otherFile));
}

TEST_F(PlaySyncTest, WithoutAnAnswerToOnePlayTheOthersWaitForAnotherTime) {
    for (int days : {3, 2, 1}) OnDevice(PlayEndingAt(DaysAgo(days)));
    OnBoth(PlayEndingAt(DaysAgo(4)));
    server.Script(Profile::API_UPLOADRESULT, {.status = 503});
    Sync();
    const std::string first = PlayEndingAt(DaysAgo(3)).completionDate;
    // Each of the two passes gives up after its first unanswered post. Had they gone on, the plays
    // of two days and one day ago would appear here too.
    EXPECT_THAT(Posted(), ElementsAre(first, first)) << "by the resend and by the merge";

    server.Mend();
    Sync();
    EXPECT_EQ(records->returnNotUploadedNumber(), 0);
}

TEST_F(PlaySyncTest, AnOldUnsentPlayGoesOutWithItsBehaviourRow) {
    OnBoth(PlayEndingAt(DaysAgo(1)));
    const Gamescore old = PlayEndingAt(DaysAgo(40));
    // The object is dropped at once: its construction is what stores the row, and the completion
    // time ties it to the play.
    TilvaneTable(old.completionDate, 1, 1, 1.5f, 2, 3, 1, 85.7f, 24, 1, 2, 41.3f);
    OnDevice(old);
    Sync();
    EXPECT_EQ(server.Received(Profile::API_UPLOADRESULT).at(0).JsonBody()["behaviourInfo"]["Game_Level"], 1);
}

TEST_F(PlaySyncTest, AForeignWebPageDoesNotPassForARecordingsReceipt) {
    // The flag says whether the reply counts as a receipt. A page is recognised by its markup,
    // even behind a byte order mark and a line break, or by its content type in any case of
    // letters. JSON is accepted although it is labelled as HTML, since some servers label their
    // replies wrongly.
    const std::pair<ServerFault, bool> replies[] = {
        {{.body = "<html>Welcome to our hotel</html>"}, false},
        {{.body = "\xEF\xBB\xBF\r\n<html>Welcome to our hotel</html>"}, false},
        {{.body = "Please sign in first", .contentType = "Text/HTML; charset=utf-8"}, false},
        {{.body = R"({"size": 6})", .contentType = "text/html"}, true},
        {{.body = "OK", .contentType = "text/plain"}, true},
    };
    // Every reply gets a play of its own day, so no play is taken for that of an earlier round.
    for (int days = 1; const auto& [reply, isReceipt] : replies) {
        SCOPED_TRACE(*reply.body);
        Gamescore play = PlayEndingAt(DaysAgo(days++));
        play.fileName = "20240619-120000-01-1-1";
        Files::Write(FileHandler::FILEPATH() + play.fileName + ".kvtx", "events");
        OnDevice(play);
        server.Script("/api/common/gameResult", reply);
        Sync();
        server.Mend();
        Sync();
        // The count covers the second synchronisation alone. A recording that was accepted the
        // first time is not sent again; one that met a foreign page is sent once more.
        EXPECT_EQ(server.Count("/api/common/gameResult"), isReceipt ? 0 : 1);
        EXPECT_EQ(records->returnNotUploadedNumber(), 0);
    }
}

TEST_F(PlaySyncTest, TheOfflineQueueAndTheSynchronisationPostAPlayOnceBetweenThem) {
    const Gamescore plays[] = {PlayEndingAt(DaysAgo(40)), PlayEndingAt(DaysAgo(4)), PlayEndingAt(DaysAgo(3))};
    for (const Gamescore& play : plays) OnDevice(play);
    // Opening the scene sets the offline queue going, so it and the synchronisation have the same
    // three plays to send at the same time.
    OpenScene("main");
    Sync();
    WaitUntil([&] { return records->returnNotUploadedNumber() == 0; }, "the offline queue");
    // A second post of a play may come late, so it is given time to arrive before the posts are
    // counted.
    Wait(3);
    for (const Gamescore& play : plays) EXPECT_EQ(server.PostsOf(play.completionDate), 1) << play.completionDate;
}

TEST_F(PlaySyncTest, NoPlayIsDoubledWhereItsLocalDayIsNotItsUtcDay) {
    DateTime::SetTimeZone("+08:00");
    // At +08:00 this play ends at 07:00 on 11 June, a day later than in UTC. The next one ends at
    // 08:01 on 1 June and keeps its day.
    OnBoth(PlayEndingAt(DateTime(2024, 6, 10, 23, 0)));
    OnBoth(PlayEndingAt(DateTime(2024, 6, 1, 0, 1)));
    // As an earlier version filed it, under its local day.
    Gamescore misfiled = PlayEndingAt(DateTime(2024, 6, 14, 23, 0));
    misfiled.day = 15;
    OnBoth(misfiled);
    // In local time this falls on the same day as the play of 10 June, 23:00, but it is another
    // play and must be fetched.
    OnServer(PlayEndingAt(DateTime(2024, 6, 11, 3, 0)));
    Sync();

    EXPECT_THAT(Posted(), IsEmpty());
    // The fetched play of 11 June takes index 2, between those of 10 and 14 June, so the numbers
    // follow the completion times.
    EXPECT_THAT(Indices(1, 1), ElementsAre(0, 1, 2, 3));
    EXPECT_EQ(records->QueryGameDataCommand(1, 1)->lastindex, 4);
    EXPECT_EQ(records->QueryUserData()->daily_day, 15);
}

TEST_F(PlaySyncTest, OlderPlaysFromAnotherDeviceLeaveTheLatestOnesThatARatingIsMadeOf) {
    std::vector<std::string> latest;
    for (int days = RecentPlays::COUNT; days > 0; --days) {
        Gamescore play = PlayEndingAt(DaysAgo(days));
        // The index is the number of plays so far, starting at 0. AddGameData then raises that
        // number by one, as it must after each play.
        play.index = records->QueryGameDataCommand(1, 1).value_or(GameData()).lastindex;
        OnBoth(play);
        records->AddGameData(play.index + 1, 1, 1);
        latest.push_back(play.completionDate);
    }
    // These ten arrive after the device's own plays but are older. If they were treated as the
    // newest, they would push the real latest plays out of the rating.
    for (int days = 10; days < 20; ++days) OnServer(PlayEndingAt(DaysAgo(days)));
    Sync();

    std::vector<std::string> rated;
    for (const Gamescore& play : RecentPlays::Of(1, 1)) rated.push_back(play.completionDate);
    EXPECT_EQ(rated, latest);
}

TEST_F(PlaySyncTest, PlaysOlderThanAYearHideNoNewOnes) {
    OnBoth(PlayEndingAt(DaysAgo(400)));
    // 2024 is a leap year, so 366 days ago is 20 June 2023, and five minutes earlier lies just
    // beyond a full year.
    OnBoth(PlayEndingAt(DaysAgo(366).AddMinutes(-5)));
    for (int days : {2, 70}) OnServer(PlayEndingAt(DaysAgo(days)));
    Sync();
    EXPECT_EQ(database.Count<Gamescore>(), 4);
    EXPECT_THAT(Posted(), IsEmpty());
}

TEST_F(PlaySyncTest, APlayThatTheServerHasLostIsSentAgainThoughItsListIsAsLong) {
    OnBoth(PlayEndingAt(DaysAgo(1)));
    Gamescore lost = PlayEndingAt(DaysAgo(2));
    lost.uploadStatus = 1;
    OnDevice(lost);
    // Both sides now hold two plays, and two of them share a day. Neither the totals nor the days
    // differ, so only the completion times reveal that one is missing on each side.
    const Gamescore ofTheSameDay = PlayEndingAt(DaysAgo(2).AddHours(3));
    OnServer(ofTheSameDay);
    Sync();
    EXPECT_THAT(Posted(), ElementsAre(lost.completionDate));
    EXPECT_TRUE(records->QueryPlay(ofTheSameDay.completionDate));
}

TEST_F(PlaySyncTest, OnlyAWholeListIsCompared) {
    OnBoth(PlayEndingAt(DaysAgo(300)));
    for (int hours = 1; hours <= 600; ++hours) OnServer(PlayEndingAt(NOW.AddHours(-hours)));
    BeginSync();
    // The fault may be set only after the first page has been asked for; it then strikes a later
    // page and leaves the list incomplete.
    WaitUntil([&] { return server.Count(HISTORY) == 1; }, "the first page");
    server.Script(HISTORY, {.status = 500, .times = 1});
    WaitUntil([] { return DatabaseHandler::b_update; }, "the synchronisation's end");
    // Nothing is stored from the part that did arrive, and nothing is posted: a play missing from
    // half a list is not known to be lost.
    EXPECT_EQ(database.Count<Gamescore>(), 1);
    EXPECT_THAT(Posted(), IsEmpty());

    Sync();
    // The pages are fetched again from the first one, and the 600 new plays and the old one end up
    // with 601 different indices.
    EXPECT_EQ(server.Count(HISTORY), 3);
    EXPECT_EQ(database.Scalar(R"(SELECT count(DISTINCT "index") FROM Gamescore)").As<int>(), 601);
}

TEST_F(PlaySyncTest, BadRepliesAndBadResultsArePassedOver) {
    for (const char* reply : {"", "[]", R"({"total":3})", R"({"total":1e99,"data":[]})", "<html>"}) {
        server.Script(HISTORY, {.body = reply});
        Sync();
    }
    // The total of 6 includes the entries that cannot be used, so the list counts as whole. Only
    // the last entry has a valid game, a valid level and a start time.
    server.Script(HISTORY, {.body = R"({"total":6,"data":[
        {"gameId":0,"level":1,"dateTimePlayed":"2024-06-09T10:00:00Z"},
        {"gameId":1,"level":11,"dateTimePlayed":"2024-06-08T10:00:00Z"},
        {"gameId":1,"level":0,"dateTimePlayed":"2024-06-07T10:00:00Z"},
        {"gameId":1,"level":1},
        null,
        {"gameId":1,"level":1,"dateTimePlayed":"2024-06-05T10:00:00Z","dateTimeCompleted":null}]})"});
    Sync();
    EXPECT_EQ(records->QueryUserData()->daily_day, 5);
    Sync();
    // A play without a completion time is stored with year 0. It must still be recognised the
    // second time, or there would be two rows.
    EXPECT_THAT(database.Select<Gamescore>(), ElementsAre(testing::Field(&Gamescore::year, 0)));
}

TEST_F(PlaySyncTest, AStepThatFailsDoesNotKeepTheScreenBlocked) {
    OnServer(PlayEndingAt(DaysAgo(1)));
    // Without the table, the steps that read or store plays fail.
    database.Drop(Gamescore::Layout());
    // Without the driver, which would stop at the first error.
    BeginSync();
    // The limit of 300 frames ends the loop even if the synchronisation hangs.
    for (int frame = 0; frame < 300 && !DatabaseHandler::b_update; ++frame) {
        Frame::Run();
        Requests::WaitForAll(10);
    }
    // The training records were still asked for, so the failure did not end the remaining steps.
    EXPECT_EQ(server.Count(Profile::API_TRAININGRECORDS), 3);
    EXPECT_FALSE(Scenes::Find<loadingBarInstances>()->StopsInput());
    EXPECT_THROW(Quit(), DriveFailure) << "it saw the fault";
}

TEST_F(PlaySyncTest, ALostConnectionIsToldOnceAndEndsTheSynchronisation) {
    server.Script(HISTORY, {.cutOff = true});
    BeginSync();
    UntilShown("ConnectionLostPopUp");
    Wait(1);
    // The log-out is held open, so the main scene is still there when its screen is examined.
    server.Script(Profile::API_LOGOUT, {.held = true});
    Tap("OkButton");
    ExpectFreeScreen();
    Wait(2);
    EXPECT_EQ(server.Count(HISTORY), 11);
    // The step that would ask for the assessments is not reached once the connection is given up.
    EXPECT_EQ(server.Count(Profile::API_ASSESSMENTRECORD), 0);
    server.Mend();
    UntilScene("login");
}

TEST_F(PlaySyncTest, TheNextUserInTheSameRunStaysSignedInToo) {
    Profile::instance->LogOut(Profile::UserFiles::Clear);
    UntilShown("GuestButton");
    Wait(1);
    // With the file gone, the one found below can only have been written by the second log-in.
    Files::Delete(Path("Token.dat"));
    Tap("GuestButton");
    WaitUntil([&] { return Files::Exists(Path("Token.dat")); }, "the stored token");
}

TEST_F(PlaySyncTest, OnlyAUserWithoutPlaysIsShownTheGuide) {
    SetGuides(true);
    OnServer(PlayEndingAt(DaysAgo(1)));
    Sync();
    ExpectHidden("AppGuide");
    records->ClearDatabase();
    // This is a proper list that holds no plays, which is what tells a new user from one whose
    // list could not be read.
    server.Script(HISTORY, {.body = R"({"total":0,"data":[]})"});
    Sync();
    UntilShown("AppGuide");
}

}  // namespace
