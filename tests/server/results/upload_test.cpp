/*
 * These tests end or store plays, let the server fail in a chosen way, run the upload queue and
 * check that a play arrives exactly once with its recordings. An upload has up to three stages:
 * the session, the result that may name the session's id, then the files under the id from the
 * result's answer. A failure at one stage leaves the play to the queue, which must find out how
 * far it got. Most tests therefore script a fault, wait, mend the server and run the queue again.
 * The later ones cover log-outs, kills and the clean-up of recordings.
 */
#include "engine/core/clock.h"
#include "gameframework/score/score_panel.h"
#include "headband/mental_state_data_handler.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "server/uploads/file_handler.h"
#include "server/uploads/game_result.h"
#include "server/uploads/play_uploads.h"
#include "shell/localization/localized.h"
#include "tests/server/results/results_fixture.h"
#include "tests/support/logged.h"

namespace {

using testing::ElementsAre;

const std::string RESULT = Profile::API_UPLOADRESULT;
const std::string SESSION = Profile::API_UPLOADMENTALSTATESESSION;
const std::string FILES = "/api/common/gameResult";

// The constructor signs in first, so a test body begins with a user whose folder and database can
// take plays.
class Uploading : public ResultsFixture {
protected:
    Uploading() { SignInAndSettle(); }

    // Must come before the level ends, as the events are then sent as that play's session. The
    // closing bar is not sent: "1.0,Kept|" arrives as "1.0,Kept".
    static void RecordMarker(const std::string& marker) { MentalStateDataHandler::instance->sessionEvents = marker; }

    // Keeps the order of arrival, so that a test can check the sequence of the stages. Requests
    // with another method are left out.
    std::vector<std::string> PostedPaths() {
        std::vector<std::string> paths;
        for (const ServerRequest& request : server.Received()) {
            if (request.method == "POST") paths.push_back(request.path);
        }
        return paths;
    }

    // Needs at least one result to have been received, since it takes the last element without a
    // check.
    Json LastRecord() { return server.Received(RESULT).back().JsonBody(); }
};

TEST_F(Uploading, ALevelSendsItsSessionItsResultAndItsFilesUnderIdsOfAnySize) {
    // Both ids are large on purpose. 16777217 is 2^24 + 1, the first whole number that a float
    // cannot hold; it would turn into 16777216. 10000001 printed with six significant digits would
    // become 1e+07.
    server.Script(SESSION, {.body = R"({"id": 10000001})"});
    server.Script(RESULT, {.body = R"({"id": 16777217})"});
    server.Script(FILES, {.status = 200});
    RecordMarker("3.5,Crash|");
    const Gamescore play = EndLevel();
    Wait(3);

    EXPECT_THAT(PostedPaths(), ElementsAre(SESSION, RESULT, FILES + "/16777217/kvtx", FILES + "/16777217/kvt"));
    EXPECT_THAT(server.Received(RESULT).at(0).body,
                testing::StartsWith(R"({"mentalStateSession":10000001,"gameId":1,)"));
    // A recording leaves the device once it has been sent. Other tests rely on this when they read
    // a missing file as a delivered one.
    EXPECT_FALSE(Files::Exists(PathOf(play, ".kvtx")) || Files::Exists(PathOf(play, ".kvt")));
    EXPECT_EQ(Files::Read(FileHandler::PATH() + "fileInformation.qxe"),
              "\x28|" + play.fileName + ".kvtx:16777217\x27|" + play.fileName + ".kvt:16777217");
    EXPECT_EQ(UnsentPlays(), 0);
    EXPECT_EQ(Profile::instance->gameResultID, 0);
}

TEST_F(Uploading, AStoredPlayGoesOutWithEachScoreUnderItsOwnKey) {
    // The values after the 900 run from 1 to 9 so that a mix-up shows in the text. 2 comes out as
    // behaviourGameScore, 3 to 7 as the behaviour scores and 9 as difficultyScore, while 1 and 8
    // are not sent.
    const Gamescore row{"2026-03-04T05:00:00Z", 0, 3, 2, 900, 1, 2, 3, 4, 5, 6, 7, 8, 9};
    GameResult result = GameResult::Of(row);
    result.completedTime = "2026-03-04T05:06:07Z";
    result.eegScore = 73.5f;
    result.timezone = "+08:00";
    Finish(Profile::instance->UploadResult(result, true, false));
    EXPECT_EQ(server.Received(RESULT).at(0).body,
              R"({"gameId":3,"dateTimePlayed":"2026-03-04T05:00:00Z","dateTimeCompleted":"2026-03-04T05:06:07Z",)"
              R"("gameScore":900,"eegScore":73.5,"behaviourGameScore":2,"difficultyScore":9,)"
              R"("behaviourAttentionScore":3,"behaviourMemoryScore":4,"behaviourSpatialScore":5,)"
              R"("behaviourDecisionScore":6,"behaviourMultiTaskScore":7,"level":2,"timezone":"+08:00"})");
    EXPECT_EQ(Profile::uploadScoreResultsStatus, 1);
    EXPECT_EQ(Profile::instance->gameResultID, 0) << "no id is kept during a synchronisation";
}

TEST_F(Uploading, WhateverGoesWrongTheQueueDeliversThePlayOnce) {
    // The faults hit different stages: a refused result, an answer that is cut off, an answer
    // without an id, failing files and a failing ping. The 404 has a count of one, so only one
    // file request meets it.
    const std::pair<std::string, ServerFault> mishaps[] = {
        {RESULT, {.status = 500}},  {RESULT, {.status = 401}},
        {RESULT, {.cutOff = true}}, {RESULT, {.body = "{}"}},
        {FILES, {.status = 504}},   {FILES, {.status = 404, .times = 1}},
        {FILES, {.cutOff = true}},  {Profile::API_PING, {.status = 500}},
    };
    for (const auto& [api, fault] : mishaps) {
        // Names the case in a failure message by its body or else its status. A cut-off has
        // neither and shows as 0.
        SCOPED_TRACE(api + " " + fault.body.value_or(std::to_string(fault.status.value_or(0))));
        server.Script(api, fault);
        const Gamescore play = EndLevel();
        Wait(4);
        EXPECT_EQ(UnsentPlays(), 1);
        // The same play is still waiting when the server works again, so one run of the queue has
        // to finish it from whatever stage it reached.
        server.Mend();
        RunQueue();
        ExpectDelivered(play);
    }
}

TEST_F(Uploading, APlayThatMayHaveArrivedWaitsUntilTheServersListCanBeRead) {
    // The connection breaks during the answer, so the app cannot know whether the result was
    // stored. Posting it again blindly could store it twice.
    server.Script(RESULT, {.cutOff = true});
    const Gamescore play = EndLevel();
    Wait(4);
    server.Mend();
    // The server's list would settle the question, but it fails too. The play has to stay unsent
    // until a later run can read the list.
    server.Script(Profile::API_QUERYRESULT, {.status = 500});
    RunQueue();
    EXPECT_EQ(UnsentPlays(), 1);
    server.Mend();
    RunQueue();
    ExpectDelivered(play);
}

TEST_F(Uploading, WhereTheListTellsNoIdThePlayCountsAsSentAndItsRecordingsStay) {
    const Gamescore play = StorePlay();
    // The list holds an entry with this play's completion time but no id. The time is enough to
    // count the result as sent, but the files go to a path that contains the id, so they cannot
    // follow.
    server.Script(Profile::API_QUERYRESULT,
                  {.body = R"({"total":1,"data":[{"dateTimeCompleted":")" + play.completionDate + R"("}]})"});
    RunQueue();
    RunQueue();
    EXPECT_EQ(UnsentPlays(), 0);
    EXPECT_EQ(server.Count(RESULT) + server.Count(FILES), 0);
    EXPECT_TRUE(Files::Exists(PathOf(play, ".kvtx")) && Files::Exists(PathOf(play, ".kvt")));
}

TEST_F(Uploading, OnlyARecordingThatIsRefusedForGoodStaysOnTheDeviceAndNoneCostsAnotherPost) {
    // Of these statuses only 413 is final for a file. The others may pass, such as an expired
    // log-in, a time-out or too many requests, so the recordings must be offered again later.
    for (auto [status, isFinal] : {std::pair{413, true}, {401, false}, {408, false}, {429, false}, {500, false}}) {
        SCOPED_TRACE(status);
        server.Script(FILES, {.status = status});
        const Gamescore play = EndLevel();
        Wait(4);
        // Two further starts meet the same refusal before the server is mended. Neither may post
        // the result anew, although nothing in memory tells any longer that it was accepted.
        for (int start = 0; start < 2; ++start) {
            PlayUploads::Forget();  // As the end of the app does.
            RunQueue();
        }
        server.Mend();
        RunQueue();
        if (isFinal) {
            // The play is closed with a single post of its result, and both recordings stay on the
            // device.
            EXPECT_EQ(server.PostsOf(play.completionDate), 1);
            EXPECT_EQ(UnsentPlays(), 0);
            EXPECT_TRUE(Files::Exists(PathOf(play, ".kvtx")) && Files::Exists(PathOf(play, ".kvt")));
        } else {
            ExpectDelivered(play);
        }
    }
}

TEST_F(Uploading, AWelcomePageIsNotTakenForTheServersAnswer) {
    // Stands for a network that answers in the server's place. The reply is no JSON and carries no
    // id, so it must not mark the play as sent.
    server.Script(RESULT, {.body = "<html>Welcome to the hotel</html>"});
    StoreUnsentPlay();
    RunQueue();
    EXPECT_EQ(UnsentPlays(), 1);
    server.Mend();
    RunQueue();
    EXPECT_EQ(ResultsOnServer().size(), 1u);
}

TEST_F(Uploading, AnEegFileIsStillSentWhenOnlyItsEventFileGotThrough) {
    server.Script(FILES + "/1/kvt", {.status = 500, .times = 1});
    const Gamescore play = EndLevel();
    Wait(3);
    // The missing .kvtx shows that this file got through. Only the .kvt is left, and the queue
    // must send it although its partner has gone.
    ASSERT_FALSE(Files::Exists(PathOf(play, ".kvtx")));
    RunQueue();
    ExpectDelivered(play);
}

TEST_F(Uploading, AResultWithoutAnAnswerFailsAfterFiveSecondsAlsoInAPause) {
    server.Script(RESULT, {.held = true});
    EndLevel();
    // With a time scale of 0 the game's clock stands still, so the time-out has to run on real
    // time or the upload would hang for as long as the pause lasts.
    Clock::SetTimeScale(0);
    // The status is -1 while the answer is awaited and 0 after the failure. 4.8 seconds lie just
    // below the limit of five, and 4.8 + 0.4 = 5.2 just above.
    Wait(4.8f);
    EXPECT_EQ(Profile::uploadScoreResultsStatus, -1);
    Wait(0.4f);
    EXPECT_EQ(Profile::uploadScoreResultsStatus, 0);
    EXPECT_EQ(DatabaseHandler::instance->QueryUploadZero().at(0).uploadStatus, 0);
}

TEST_F(Uploading, AResultThatASlowServerMayStillStoreIsNotSentAgainForAMinute) {
    // The held request ends in one of two ways. Mending the server lets it be stored after all; if
    // the server goes away first, it is lost. The app cannot tell the two apart when its own wait
    // is over.
    for (bool arrives : {true, false}) {
        SCOPED_TRACE(arrives);
        server.Script(RESULT, {.held = true});
        const Gamescore play = EndLevel();
        Wait(3);
        RunQueue();
        if (!arrives) server.GoAway();
        server.Mend();
        server.ComeBack();
        PlayUploads::Forget();  // As a log-out does.
        RunQueue();
        // If the result arrived, the play is settled at once and 0 are unsent. If it was lost, 1
        // stays unsent, since the request might still be stored; only after the minute may the
        // queue post it again.
        EXPECT_EQ(UnsentPlays(), !arrives);
        Wait(60);
        RunQueue();
        ExpectDelivered(play);
    }
}

TEST_F(Uploading, ASlowSessionDoesNotLendItsResultToTheNextPlay) {
    // Waits five seconds after the level's end with the session still unanswered, long enough for
    // the file upload to give up waiting for the result's id.
    auto endLevelWithHeldSession = [&](int points) {
        RecordMarker("1.0,Start|");
        const Gamescore play = EndLevel(points);
        Wait(5);
        return play;
    };
    server.Script(SESSION, {.held = true});
    const Gamescore first = endLevelWithHeldSession(1);
    EXPECT_EQ(Logged("Waited too long for gameResultID"), 1);
    // The first result is accepted late, after its files have given up. Its id now exists while
    // the second play is waiting for one, and the second play's files must not go out under it.
    WaitUntil([&] { return PlayUploads::IsAccepted(first.completionDate); }, "the first result");

    const Gamescore second = endLevelWithHeldSession(2);
    // Neither play has sent a file yet, so no recording went to the wrong result.
    EXPECT_EQ(server.Count(FILES), 0);

    // The queue starts while the second result is still under way.
    OpenScene("main");
    WaitUntil([] { return UnsentPlays() == 0; }, "an empty queue");
    ExpectDelivered(first);
    ExpectDelivered(second);
    // One post per play: the queue has to notice that the second result is already being sent
    // instead of posting it too.
    EXPECT_EQ(server.Count(RESULT), 2);
}

TEST_F(Uploading, AResentResultNamesItsOwnSession) {
    // Three plays are prepared. The first has its session stored but its result refused, the
    // second has both refused, and the third never had a session.
    server.Script(RESULT, {.status = 500});
    RecordMarker("1.0,Sent|");
    EndLevel();
    Wait(4);
    server.Script(SESSION, {.status = 500});
    RecordMarker("1.0,Kept|");
    const Gamescore kept = EndLevel();
    Wait(4);
    // A result whose session could not be stored is sent with 0 in place of the session's id.
    EXPECT_EQ(LastRecord()["mentalStateSession"], 0);
    StorePlay();

    server.Mend();
    server.ForgetReceived();
    // These events belong to whatever is being recorded now. A resend that read them from the
    // handler would attach them to an older play.
    RecordMarker("1.0,Present|");
    RunQueue();
    ASSERT_EQ(server.Count(SESSION), 1);
    EXPECT_EQ(server.Received(SESSION)[0].JsonBody()["sessionEvents"], "1.0,Kept");
    std::vector<std::string> sessions;
    for (const Json& result : ResultsOnServer()) sessions.push_back(result["mentalStateSession"].ToText());
    // In the order of the plays: the first keeps id 1 from its earlier session, the second gets 2
    // for the session sent just now, and the third names none.
    EXPECT_THAT(sessions, ElementsAre("1", "2", "null"));
    EXPECT_FALSE(Files::Exists(MentalStateDataHandler::FallBackPath(kept.completionDate)));
}

TEST_F(Uploading, ASessionThatItsResultLeftBehindFollowsAlone) {
    // A kept session is stored under its play's completion time. No play of this user has this
    // one, so it must be neither sent nor deleted.
    const std::string anotherUsers = MentalStateDataHandler::FallBackPath("2021-03-04T05:06:07Z");
    Files::Write(anotherUsers, "\n1.0,Foreign\n");
    // The session's answer holds no id, so the session is kept on the device while the result and
    // the files go through without it.
    server.Script(SESSION, {.body = "<html>Welcome to the hotel</html>"});
    RecordMarker("1.0,Late|");
    const Gamescore play = EndLevel();
    Wait(3);
    RunQueue();
    ExpectDelivered(play);

    server.Mend();
    server.ForgetReceived();
    // The first run sends the session that was left behind. The second must find nothing more to
    // send, hence the count of one.
    RunQueue();
    RunQueue();
    ExpectDelivered(play);
    ASSERT_EQ(server.Count(SESSION), 1);
    EXPECT_EQ(server.Received(SESSION)[0].JsonBody()["sessionEvents"], "1.0,Late");
    EXPECT_THAT(MentalStateDataHandler::ListKeptSessions(), ElementsAre("2021-03-04T05:06:07Z"));
}

TEST_F(Uploading, AResultWithoutACompletionTimeGetsItAfterTheScorePanelHasCome) {
    // Without a completion time the upload waits for the score panel. Nothing is posted in the
    // first three seconds because the panel is not on.
    Profile::instance->UploadScore({.gameId = 1, .timeplayed = "2026-03-04T05:00:00Z", .level = 1}, false, false);
    Wait(3);
    EXPECT_EQ(server.Count(RESULT), 0);
    ScorePanel::b_on = true;
    const DateTime shown = DateTime::UtcNow();
    Wait(3);
    // The time is taken a little after the panel comes, between 0.9 and 2.3 seconds later, and not
    // when the upload was asked for.
    EXPECT_NEAR((DateTime::Parse(LastRecord()["dateTimeCompleted"].AsString()).value() - shown).TotalSeconds(), 1.6,
                0.7);
}

TEST_F(Uploading, EmptyRecordingsAndThoseThatAnEditionDoesNotNeedHoldNoPlayBack) {
    const Gamescore empty = EndLevel();
    // Emptied before the upload reaches the files. An empty recording is deleted without a
    // request, which leaves the .kvtx as the only file posted.
    Files::Write(PathOf(empty, ".kvt"), "");
    Wait(3);
    EXPECT_EQ(server.Count(FILES), 1);
    EXPECT_FALSE(Files::Exists(PathOf(empty, ".kvt")));

    Profile::instance->b_ForChina = true;
    Profile::instance->b_SaveKVTX = false;
    // With these two settings a play counts as sent once its result is accepted. A refused file
    // must not keep it in the queue.
    server.Script(FILES, {.status = 500});
    EndLevel();
    Wait(3);
    EXPECT_EQ(UnsentPlays(), 0);
}

TEST_F(Uploading, TwoOfflinePlaysAreCountedOutAndLeaveNothingToConfirm) {
    server.GoAway();
    const Gamescore plays[] = {EndLevel(1), EndLevel(2)};
    Wait(3);
    server.ComeBack();
    OpenScene("main");
    // The counter covers both plays from the start of the run, so it begins at "1 / 2" and not at
    // "1 / 1".
    UntilText(Localized("PopUp_Uploading") + " \n 1 / 2");
    UntilText("2 / 2");
    UntilHidden("SelfControlPopUp");
    for (const Gamescore& play : plays) ExpectDelivered(play);

    Tap("LogoutButton");
    // With nothing left unsent, the plain question appears and not the warning about unsent plays.
    UntilShown("LogoutPopup");
}

TEST_F(Uploading, ResendsThatOverlapPostEachPlayOnce) {
    const Gamescore plays[] = {StorePlay(1), StorePlay(2), StorePlay(3)};
    OpenScene("main");
    // The queue has already started with the scene, these calls ask for the same plays again, and
    // another run follows 0.2 seconds later. Three plays must still make three results and 3 x 2 =
    // 6 files.
    for (const Gamescore& play : plays) Profile::instance->ResendPlay(play);
    Wait(0.2f);
    RunQueue();
    for (const Gamescore& play : plays) ExpectDelivered(play);
    EXPECT_EQ(server.Count(RESULT), 3);
    EXPECT_EQ(server.Count(FILES), 6);
}

TEST_F(Uploading, AResultThatIsAlwaysRefusedHoldsNoOtherBack) {
    // The date is no time at all, so the server refuses this result however often it is sent. It
    // stands first in the queue, and the play behind it must still get through.
    DatabaseHandler::instance->AddGameScore({.Date = "no time", .gameId = 1, .level = 1}, DateTime::UtcNow());
    const Gamescore later = StorePlay();
    OpenScene("main");
    UntilText(Localized("PopUp_UploadFail"));
    ExpectDelivered(later);
    EXPECT_EQ(UnsentPlays(), 1);
}

TEST_F(Uploading, WhatALogOutBreaksOffIsNotTheNextUsersButIsSentWhenItsOwnReturns) {
    // The held request keeps the first file under way, so the log-out falls between the accepted
    // result and its files.
    server.Script(FILES, {.status = 500, .held = true});
    const Gamescore anns = EndLevel(1);
    WaitUntil([&] { return server.Count(FILES) == 1; }, "the event file");
    Profile::instance->LogOut();
    UntilShown("LoginPanel");
    server.Mend();
    server.ForgetReceived();
    // The log-out has to clear what is known in memory, or the next user's queue would work with
    // another user's plays.
    EXPECT_FALSE(PlayUploads::IsAnyUnderWay() || PlayUploads::IsAccepted(anns.completionDate));

    Profile::instance->Guest();
    UntilSignedIn();
    // The recorder may hand a file over at any time.
    Profile::instance->UploadFile(PathOf(anns));
    const Gamescore guests = StorePlay(2);
    RunQueue();
    ExpectDelivered(guests);
    EXPECT_EQ(server.Count(RESULT), 1);
    EXPECT_EQ(server.Count(FILES), 2);

    // Clears the guest's files only. Ann's play has to outlast this, as it is delivered after her
    // next log-in.
    Profile::instance->LogOut(Profile::UserFiles::Clear);
    UntilShown("LoginPanel");
    TypeAndLogIn(ANN);
    UntilSignedIn();
    Wait(3);
    ExpectDelivered(anns);
}

TEST_F(Uploading, TheLogOutCheckSendsWhatItCanAndStopsWhenTheServerIsOutOfService) {
    // No play belongs to this recording, and the check before the log-out removes it.
    const std::string recording = FileHandler::PATH() + "20260304-050607-.kvt";
    Files::Write(recording, "waves");
    const Gamescore plays[] = {StorePlay(1), StorePlay(2)};
    server.Script(RESULT, {.status = 503});
    Tap("LogoutButton");
    UntilText(Localized("PopUp_UploadFail"));
    UntilShown("UnsentPlaysPopup");
    ExpectHidden("SelfControlPopUp");
    // After a 503 the check does not try the second play, as it would fare no better. A result
    // refused for its own sake, by contrast, does not stop the others.
    EXPECT_EQ(server.Count(RESULT), 1);
    EXPECT_FALSE(Files::Exists(recording));

    server.Mend();
    Play("wait 0.5 \n tap NoButton \n wait 0.5 \n tap LogoutButton \n until shown LogoutPopup");
    for (const Gamescore& play : plays) ExpectDelivered(play);
}

TEST_F(Uploading, OnlyRecordingsThatNoPlayClaimsAreDeleted) {
    server.GoAway();
    const Gamescore pending = StorePlay();
    // This play's row is then stripped of its file name. Its recordings must be kept all the same.
    const Gamescore unstored = EndLevel();
    DatabaseHandler::instance->changeUploadStatus(unstored.completionDate);
    DatabaseHandler::instance->setFileNameNull(unstored.completionDate);
    DatabaseHandler::instance->AddGameScore({.gameId = 1, .level = 1}, DateTime(2026, 1, 1));
    // The name is a claimed one with a character added. A check that only compared beginnings
    // would take these files for the pending play's.
    const Gamescore spare{.fileName = pending.fileName + "0"};
    for (const char* ending : {".kvtx", ".kvt"}) Files::Write(PathOf(spare, ending), "abandoned");

    // As long as this file lies in another user's folder, even the unclaimed recordings are kept.
    // Being empty makes no difference.
    const std::string otherUsersMark = FolderOf("bo@example.org") + "/kept.dat";
    Files::Write(otherUsersMark, "");
    RunQueue();
    EXPECT_TRUE(Files::Exists(PathOf(spare, ".kvtx")));

    Files::Delete(otherUsersMark);
    RunQueue();
    // The server is still away, so no file can be gone because it was sent; what is missing here
    // was removed by the clean-up.
    EXPECT_THAT(FileHandler::ListRecordedPlays(), ElementsAre(PathOf(pending), PathOf(unstored)));
    EXPECT_FALSE(Files::Exists(PathOf(spare, ".kvt")));
}

using UploadingAfterAKill = ResultsFixture;

TEST_F(UploadingAfterAKill, FilesLeftBehindGoUnderTheIdThatTheServerTellsAgain) {
    // The app's first life ends right after the result was accepted. The id is gone with it, and
    // the files still lie on the device.
    LiveUntilKilled([&] {
        SignInAndSettle();
        EndLevel();
        WaitUntil([] { return Profile::uploadScoreResultsStatus == 1; }, "the accepted result");
    });
    Launch();
    // The row is read as soon as the database opens. Once the user is signed in, the queue may
    // already have changed it.
    WaitUntil([] { return DatabaseThread::_connection.IsOpen(); }, "the play that was left");
    const Gamescore left = DatabaseHandler::instance->QueryUploadZero().at(0);
    // 1 says that the result was accepted. The row still turns up among the unsent ones because
    // its files are missing.
    EXPECT_EQ(left.uploadStatus, 1);
    UntilSignedIn();
    const Gamescore later = EndLevel(7);
    RunQueue();
    ExpectDelivered(left);
    ExpectDelivered(later);
}

TEST_F(UploadingAfterAKill, AResultThatTheServerMayStillStoreIsNotSentAgainForAMinute) {
    server.Script(RESULT, {.held = true, .times = 1});
    LiveUntilKilled([&] {
        SignInAndSettle();
        longestRequest = 0.05f;
        EndLevel();
        Wait(1);
    });
    Launch();
    WaitUntil([] { return DatabaseThread::_connection.IsOpen(); }, "the play that was left");
    const Gamescore left = DatabaseHandler::instance->QueryUploadZero().at(0);
    UntilSignedIn();
    Wait(3);
    // The request of the first life is released only now, after the restart. The new life must
    // therefore wait a minute from what the device remembers, not from anything in memory.
    server.Mend();
    Wait(60);
    RunQueue();
    ExpectDelivered(left);
}

using CountingPosts = DriverFixture;

TEST_F(CountingPosts, ADriveFailsOnARepeatThatNothingExplains) {
    Play("guest");
    const GameResult result{.gameId = 1, .timeplayed = "2026-03-04T05:00:00Z", .completedTime = "2026-03-04T05:01:00Z"};
    auto post = [&](const std::string& steps) {
        Profile::instance->UploadScore(result, true, false);
        Play(steps);
    };
    // Six seconds are longer than the five that the app waits for an answer. It gives up the first
    // post, although the server still gets to answer it.
    Play("server latency 6");
    post("wait 7 \n server latency 0");
    // A second post of the same result is explained by the time-out before it. The third follows
    // an answer that came in time, so the drive has to fail.
    post("wait 1 \n server results 2");
    EXPECT_THROW(post("wait 1 \n server results 3"), DriveFailure);
}

}  // namespace
