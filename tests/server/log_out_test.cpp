/*
 * Checks what a log-out asks, sends, keeps and deletes. The "LogoutButton" of the bare main scene
 * starts the check for unsent data; depending on what is left, it warns of plays or records or
 * asks for a plain confirmation. A confirmed log-out clears the user's folder, while a forced one
 * keeps unsent plays for that user's next log-in. ExpectSignedOut is the common end state. Faults
 * are mostly scripted after the sign-in, which needs a working server itself.
 */
#include <chrono>
#include <thread>

#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "engine/core/scenes.h"
#include "engine/storage/json.h"
#include "engine/storage/settings.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/rows/assessment_record.h"
#include "shell/localization/localized.h"
#include "shell/popups/main_pop_up_handler.h"
#include "tests/server/client_fixture.h"

namespace {

class LogOut : public ClientFixture {
protected:
    void AgreeTo(const std::string& popUp) {
        UntilShown(popUp);
        // A question does not accept a tap at once, so that an answer meant for the one before it
        // cannot count. This pause is long enough for it to listen.
        Wait(1.3f);
        ExpectFits();
        Tap("YesButton");
    }

    void ExpectSignedOut() {
        UntilScene("login");
        UntilShown("LoginPanel");
        EXPECT_FALSE(Files::Exists(Path("Token.dat")));
        // The game object and its static level lists must be gone, or the next user would start
        // with the levels of the last one. A single Profile shows that reopening "login" did not
        // add a second.
        EXPECT_FALSE(Scenes::Find<MainGame>());
        EXPECT_TRUE(MainGame::maxLevel.empty() && MainGame::completedLvl.empty());
        EXPECT_EQ(Scenes::FindAll<Profile>().size(), 1u);
    }
};

TEST_F(LogOut, AConfirmedOneEndsTheSessionAndClearsTheFolderForTheNextUser) {
    SignInAnn();
    // Read before the log-out clears the field, to compare it with the token that the request
    // carried.
    const std::string token = Profile::instance->d_token->m_Data;
    Tap("LogoutButton");
    UntilText(Localized("Logout_Text"));
    AgreeTo("LogoutPopup");
    ExpectSignedOut();
    EXPECT_EQ(server.Received(Profile::API_LOGOUT).at(0).Token(), token);
    EXPECT_FALSE(Files::FolderExists(FolderOf(ANN)));
    EXPECT_FALSE(Profile::instance->AnotherUsersFolderIsKept());

    Profile::instance->Guest();
    UntilSignedIn();
    EXPECT_EQ(Profile::instance->d_username->m_Data, "Guest");
    // Ann has a date of birth that sets the flag below; neither may pass to the guest who comes
    // after her.
    EXPECT_EQ(Profile::instance->d_dob->m_Data, "");
    EXPECT_FALSE(Profile::instance->b_forElderly);
    Tap("LogoutButton");
    UntilText(Localized("Logout_Text_Guest"));
}

TEST_F(LogOut, NothingCanBeBegunWhileASlowServerIsWaitedFor) {
    SignInAnn();
    Tap("LogoutButton");
    // The server takes the request but holds its reply until Release, so the app stays in the
    // middle of the log-out.
    server.Script(Profile::API_LOGOUT, {.held = true});
    AgreeTo("LogoutPopup");
    Wait(0.5f);
    EXPECT_FALSE(CanTap(Shown("LogoutButton")));
    server.Release();
    ExpectSignedOut();
}

TEST_F(LogOut, WithoutTheServerItWarnsOfUnsentPlaysAndRecords) {
    SignInAnn();
    server.GoAway();
    StoreUnsentPlay();
    DatabaseHandler::instance->UpdateAssessmentRecord({}, true, 0);
    Tap("LogoutButton");
    UntilShown("UnsentPlaysPopup");
    Wait(0.5f);
    // Whoever taps on and on answers only the first one, though the other looks the same.
    const Vec2 answer = PlaceOf(Shown("YesButton"));
    // Ten quick taps, then slower ones. The first tap answers the first question; the others fall
    // on the second, which stays open even after a gap of 1.1 seconds. Only the last 0.3 seconds
    // and the Wait(1) below, 1.3 seconds without a tap, let it take an answer.
    std::vector<float> pauses(10, 0.1f);
    pauses.insert(pauses.end(), {0.4f, 0.7f, 1.1f, 0.3f});
    for (float pause : pauses) {
        Press(answer);
        Wait(0.1f);
        Release();
        Wait(pause);
    }
    EXPECT_TRUE(IsShown("UnsentRecordsPopup"));
    Wait(1);
    TapAt(answer);
    ExpectSignedOut();
    EXPECT_FALSE(Files::FolderExists(FolderOf(ANN)));
}

TEST_F(LogOut, TheLastQuestionPromisesNothingThatTheWarningGaveUp) {
    auto expectLossTwice = [this] {
        StoreUnsentPlay();
        Tap("LogoutButton");
        AgreeTo("UnsentPlaysPopup");
        UntilShown("LogoutPopup");
        // Looks at the text at once and again ten seconds later, so that a late update cannot
        // replace the warning of the loss with a milder text.
        for (float later : {0.0f, 10.0f}) {
            Wait(later);
            EXPECT_EQ(Shown("LogoutPopup/Card/Body/Text")->Get<Label>()->text, Localized("Logout_Text_Unsent"));
        }
    };
    SignInAnn();
    server.Script(Profile::API_UPLOADRESULT, {.status = 500});
    expectLossTwice();
    AgreeTo("LogoutPopup");
    ExpectSignedOut();

    server.Mend();
    Profile::instance->Guest();
    UntilSignedIn();
    // The guest needs the server to sign in, so it leaves only now. Guests and offline users have
    // log-out texts of their own, but the one about the loss must win over both.
    server.GoAway();
    expectLossTwice();
}

TEST_F(LogOut, WithoutTheServerItSaysThatThereIsNoWayBackIn) {
    SignInAnn();
    server.GoAway();
    Tap("LogoutButton");
    UntilText(Localized("Logout_Text_Offline"));
    ExpectFits();
}

TEST_F(LogOut, ARecordThatTheServerRefusesIsWarnedOf) {
    SignInAnn();
    // The list can be read, but no record is created.
    server.Script(Profile::API_ASSESSMENTRECORD, {.body = R"({"data": []})"});
    // The scripted list answers the attempt to create the record too, so nothing confirms it and
    // it still counts as unsent.
    DatabaseHandler::instance->UpdateAssessmentRecord({.assessmentID = 123456});
    Tap("LogoutButton");
    AgreeTo("UnsentRecordsPopup");
    ExpectSignedOut();
}

TEST_F(LogOut, ALevelABestAndARecordingAreSentBeforeItAsksOrWarnedOf) {
    // One case each for a reached level, a best value and a recording, which is simply a file in
    // the user's folder.
    const std::function<void()> unsent[] = {
        [] { MainGame::instance->SaveGameLevel(1, 2); },
        [] { DatabaseHandler::instance->UpdateHighestStatistic(1, 3, "TilePairsCleared", 7, false); },
        [] { Files::Write(FolderOf(ANN) + "/20260304-050607-.kvt", "waves"); },
    };
    SignInAnn();
    Wait(3);
    for (const auto& store : unsent) {
        SCOPED_TRACE(&store - unsent);
        // Both calls fail, so whatever the case stores stays on the device until Mend.
        for (const std::string& api : {Profile::API_USERGAMESTATE + "/1", std::string("/api/common/userFile")})
            server.Script(api, {.status = 500});
        store();
        Wait(4);
        // In the first round the server refuses the data and the warning comes. It is declined,
        // Mend lets the server work again, and in the second round the data is sent before the
        // question, so only the plain confirmation appears. Declining that as well keeps the
        // session for the next case.
        for (const char* popUp : {"UnsentPlaysPopup", "LogoutPopup"}) {
            Tap("LogoutButton");
            UntilShown(popUp);
            Wait(0.5f);
            Tap("NoButton");
            Wait(0.5f);
            server.Mend();
        }
    }
}

TEST_F(LogOut, AnArchiveThatIsKeptAsideOutlastsTheLogInAndIsWarnedOf) {
    const std::string archive = FolderOf(ANN) + "/" + ANN + "_highscore.qxd.zip";
    // Has the name of Ann's packed database but is no readable archive. The sign-in sets it aside
    // as ".damaged1" instead of deleting it, and since it may hold plays, the log-out warns of
    // them.
    Files::Write(archive, "half an archive");
    SignInAnn();
    EXPECT_EQ(Files::Read(archive + ".damaged1"), "half an archive");
    Tap("LogoutButton");
    AgreeTo("UnsentPlaysPopup");
    AgreeTo("LogoutPopup");
    ExpectSignedOut();
}

TEST_F(LogOut, OnlyAnUploadWaitsLongerThanTenSecondsForASilentServer) {
    using namespace std::chrono;
    SignInAnn();
    server.Script("", {.held = true});
    // The upload and the read go out before the log-out, and both stay without an answer.
    const Request upload = Profile::instance->Send(ApiCall(Profile::API_SAVEFILE + "1/kvt", "waves"));
    const Request read = Profile::instance->Send(ApiCall(Profile::API_USERINFO));
    Profile::instance->LogOut();

    // Silence is measured in real time.
    const auto start = steady_clock::now();
    // The loop ends once the log-out and the read have given up; the 25 seconds only stop a test
    // that would hang. The frames must go on running, as the requests are served from them.
    while ((Profile::instance->IsLoggingOut() || !read.IsDone()) && steady_clock::now() < start + 25s) {
        std::this_thread::sleep_for(100ms);
        RunFrames();
    }
    // A little below ten seconds, to leave room for the steps of 100 ms and for the time before
    // the clock was read.
    EXPECT_GT(steady_clock::now() - start, 9s);
    EXPECT_TRUE(read.Failed());
    EXPECT_FALSE(Profile::instance->IsLoggingOut());
    EXPECT_FALSE(upload.IsDone());
}

TEST_F(LogOut, AfterANewPasswordElsewhereTheUserLogsInAgainAndAllIsSent) {
    const std::string newPassword = "battery staple";
    SignInAnn();
    Wait(5);
    // Plays the part of a second device: it logs in directly at the server and uses its own token
    // to change the password. The app knows nothing of this and goes on with its old token.
    const ServerReply session = server.Answer(
        {.method = "POST", .path = Profile::API_LOGIN, .fields = {{"emailAddress", ANN}, {"password", PASSWORD}}});
    const std::string token = Json::Parse(session.body).value()[Profile::ACCESS_TOKEN].AsString();
    server.Answer({.method = "POST",
                   .path = Profile::API_UPDATEUSERINFO,
                   .headers = {{"authorization", "Bearer " + token}, {"tarvel-api-key", Settings::Get("api_key")}},
                   .body = Json::Object({{"name", "Ann"}, {"password", newPassword}}).ToText()});

    StoreUnsentPlay();
    // Also where it begins with a log-out, which would clear the play.
    Tap("LogoutButton");
    UntilShown("ForceLogoutPopUp");
    Wait(3);
    // The full path picks the button of this pop-up, in case another one has an "OkButton" too.
    Tap("ForceLogoutPopUp/Card/Buttons/OkButton");
    ExpectSignedOut();
    ExpectHidden("ForceLogoutPopUp");

    TypeAndLogIn(ANN, newPassword);
    UntilSignedIn();
    WaitUntil([] { return UnsentPlays() == 0; }, "the play's way to the server");
    // One play in all: it was neither lost in the forced log-out nor stored twice by the log-in
    // after it.
    EXPECT_EQ(DatabaseHandler::instance->returnNumberOfGamesPlayed(), 1);
}

TEST_F(LogOut, AForcedOneKeepsUnsentPlaysThroughOtherUsersUntilTheNextLogIn) {
    SignInAnn();
    Wait(5);
    StoreUnsentPlay();
    // Uploads fail until the end of the test, so the play can only survive on the device.
    server.Script(Profile::API_UPLOADRESULT, {.status = 500});
    server.Script(Profile::API_GETACTIVENOTICES, {.status = 504});
    const ApiCall notices(Profile::API_GETACTIVENOTICES);
    Profile::instance->StartRoutine(Profile::instance->SendOrForceLogout(notices));
    Wait(3);
    // The first request and ten repeats; then it gives up and offers the forced log-out.
    EXPECT_EQ(server.Count(Profile::API_GETACTIVENOTICES), 11);
    Tap(MainPopUpHandler::Current()->pop_errorLogout->GetBelow<Button>()->object);
    ExpectSignedOut();
    const std::string database = FolderOf(ANN) + "/" + ANN + "_highscore.qxd";
    // The folder is kept in packed form: the archive is there, the open database is not.
    EXPECT_TRUE(Files::Exists(database + ".zip"));
    EXPECT_FALSE(Files::Exists(database));

    // A log-in of hers that breaks off leaves the folder a kept one.
    server.Script(Profile::API_USERINFO, {.status = 500, .times = 1});
    TypeAndLogIn(ANN);
    Wait(3);
    ExpectSignedOut();

    Profile::instance->Guest();
    UntilSignedIn();
    EXPECT_TRUE(Profile::instance->AnotherUsersFolderIsKept());
    // Clear removes the files of the guest who is leaving. Ann's kept folder must outlast it,
    // which the count of her unsent plays proves below.
    Profile::instance->LogOut(Profile::UserFiles::Clear);
    ExpectSignedOut();

    TypeAndLogIn(ANN);
    UntilScene("main");
    EXPECT_EQ(UnsentPlays(), 1);
    // Once its owner is signed in again, the folder no longer counts as another user's.
    EXPECT_FALSE(Profile::instance->AnotherUsersFolderIsKept());
}

}  // namespace
