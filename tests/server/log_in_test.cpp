/*
 * Checks how a log-in is refused, survives bad replies and treats the folders on the device. The
 * tests type into the fields of Profile or call Guest, then look at the pop-up, the requests that
 * reached the server and the files. Server faults are scripted per call and stay until Mend or
 * until their number of times is used up. A test often ends with a good log-in, which shows that
 * the failures before it left nothing locked.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/storage/settings.h"
#include "records/database_handler.h"
#include "tests/server/client_fixture.h"

namespace {

using LogIn = ClientFixture;

TEST_F(LogIn, EachRefusalHasItsMessageAndNothingIsDeleted) {
    struct Case {
        std::string email, password, message;
        // Whether the attempt reaches the server or is turned down on the device.
        bool sent;
    };
    const Case cases[] = {
        {"", PASSWORD, "PopUpNoEmail", false},
        {ANN, "", "PopUpNoPassword", false},
        {"/..", PASSWORD, "PopUp_Invalid", false},
        {"a@b/../User_Data_" + std::string(ANN), PASSWORD, "PopUp_Login", false},
        {ANN, "Password", "PopUp_Login", true},
        {ANN, "wrong \"horse\" & 😀=+%", "PopUp_Login", true},
        {std::string(3000, 'a') + "@😀'", PASSWORD, "PopUp_DontExist", true},
    };
    // A file that stands for Ann's data; a refused attempt must not remove it.
    Files::Write(FolderOf(ANN) + "/precious", "");
    Files::MakeFolder(FolderOf("a@b"));
    LaunchSignedOut();
    for (const Case& attempt : cases) {
        SCOPED_TRACE(attempt.message);
        server.ForgetReceived();
        TypeAndLogIn(attempt.email, attempt.password);
        ExpectMessage(attempt.message);
        // The bool counts as a number here: exactly one request if sent, none if not.
        ASSERT_EQ(server.Count(Profile::API_LOGIN), attempt.sent);
        if (!attempt.sent) continue;
        EXPECT_EQ(server.Received(Profile::API_LOGIN)[0].Field("emailAddress"), attempt.email);
        EXPECT_EQ(server.Received(Profile::API_LOGIN)[0].Field("password"), attempt.password);
    }
    EXPECT_TRUE(Files::Exists(FolderOf(ANN) + "/precious"));

    TypeAndLogIn(ANN);
    UntilScene("main");
    EXPECT_FALSE(Files::Exists(FolderOf(ANN) + "/precious")) << "an accepted log-in begins with a clean folder";
}

TEST_F(LogIn, ItKeepsAHistoryThatTheServerHasLostAndSendsItAgain) {
    SignInAnn();
    StoreUnsentPlay();
    // Marks the play as sent although the server never received it, which is how the device looks
    // after the server has lost its data.
    DatabaseHandler::instance->changeUploadStatus(DatabaseHandler::instance->QueryUploadZero().at(0).completionDate);
    Profile::instance->LogOut();
    UntilShown("LoginPanel");
    // The count at the end then covers only what the second log-in sends.
    server.ForgetReceived();
    TypeAndLogIn(ANN);
    UntilSignedIn();
    WaitUntil([] { return DatabaseHandler::b_update; }, "the synchronisation's end");
    EXPECT_EQ(DatabaseHandler::instance->returnNumberOfGamesPlayed(), 1);
    EXPECT_EQ(server.Count(Profile::API_UPLOADRESULT), 1);
}

TEST_F(LogIn, SixWrongPasswordsLockItForAMinute) {
    LaunchSignedOut();
    for (int i = 0; i < 6; ++i) {
        TypeAndLogIn(ANN, "wrong");
        ExpectMessage("PopUp_Login");
    }
    server.ForgetReceived();
    // The lock still holds after 45 seconds, and the refusal happens on the device, as the count
    // of zero shows. That refused attempt does not start the wait anew: ten seconds later the
    // log-in goes through.
    Wait(45);
    TypeAndLogIn(ANN);
    ExpectMessage("PopUp_LoginTimeout");
    EXPECT_EQ(server.Count(), 0);

    Wait(10);
    TypeAndLogIn(ANN);
    UntilScene("main");
}

TEST_F(LogIn, OnlyTheServerItselfCanCallAPasswordWrong) {
    // None of these replies says anything about the password: a broken connection, server errors,
    // foreign pages, and a JSON body whose token is an empty list. There are six of them, as many
    // as the wrong passwords that lock the log-in, so the good log-in at the end also shows that
    // they are not counted.
    const ServerFault noVerdicts[] = {
        {.cutOff = true},
        {.status = 500},
        {.status = 503, .body = R"({"code": 503, "message": "Out of service"})"},
        {.status = 403, .body = "<html>Blocked by your school</html>"},
        {.body = "<html>Welcome to our hotel</html>"},
        {.body = R"({"username": "x", "access_token": []})"},
    };
    LaunchSignedOut();
    for (const ServerFault& fault : noVerdicts) {
        SCOPED_TRACE(&fault - noVerdicts);
        server.Script(Profile::API_LOGIN, fault);
        TypeAndLogIn(ANN);
        ExpectMessage("PopUp_CheckInternet");
    }
    Profile::instance->Guest();
    ExpectMessage("PopUp_CheckInternet");
    ExpectShown("LoginPanel");
    server.Mend();
    TypeAndLogIn(ANN);
    UntilScene("main");
}

TEST_F(LogIn, FailedGuestLogInsBringThePanelBackAndDoNotLockIt) {
    LaunchSignedOut();
    // Exactly the six guest attempts are refused; Ann's log-in afterwards reaches the real server
    // and would fail if guests counted towards the lock.
    server.Script(Profile::API_LOGIN, {.status = 401, .times = 6});
    for (int i = 0; i < 6; ++i) {
        Profile::instance->Guest();
        ExpectMessage("PopUp_Login");
        ExpectScene("login");
        ExpectShown("LoginPanel");
        EXPECT_EQ(Profile::instance->loadingText->alpha, 0);
    }
    TypeAndLogIn(ANN);
    UntilScene("main");
}

TEST_F(LogIn, AGuestLeavesAloneWhateverStandsInTheField) {
    Files::Write(FolderOf(ANN) + "/precious", "");
    LaunchSignedOut();
    // Leaves Ann's address in the field, since the empty password stops the log-in on the device.
    TypeAndLogIn(ANN, "");
    ExpectMessage("PopUpNoPassword");
    Profile::instance->Guest();
    // The second call comes while the first is still running and must not start another log-in,
    // hence the single request below.
    Profile::instance->Guest();
    UntilSignedIn();
    EXPECT_TRUE(Files::Exists(FolderOf(ANN) + "/precious"));
    EXPECT_EQ(server.Count(Profile::API_LOGIN), 1);
    EXPECT_THAT(server.Received(Profile::API_GUEST).at(0).body,
                testing::MatchesRegex(R"(\{ "udi": "[0-9a-f]{32}", "password": "[^"]+"\})"));
}

TEST_F(LogIn, AnAddressFromTheServerCannotLeaveTheDataFolder) {
    // Put behind "User_Data_", this address would lead out of the user's folder to "eve", the name
    // that is checked at the end.
    server.Script(Profile::API_USERINFO, {.body = R"({"name": "Eve", "id": 1, "emailAddress": "/../eve"})"});
    LaunchSignedOut();
    TypeAndLogIn(ANN);
    ExpectMessage("PopUp_Login");
    ExpectShown("LoginPanel");
    EXPECT_EQ(Profile::instance->d_token->m_Data, "");
    EXPECT_FALSE(Files::FolderExists(Path("eve")));
}

TEST_F(LogIn, WithoutAReadableUserInfoTheUserIsToldOnceAndCanLogInAgain) {
    LaunchSignedOut();
    // The log-in itself succeeds here and only the user info after it is cut short, so the session
    // must be undone again.
    server.Script(Profile::API_USERINFO, {.body = "[1, 2"});
    TypeAndLogIn(ANN);
    ExpectMessage("PopUp_CheckInternet");
    ExpectShown("LoginPanel");

    server.Script(Profile::API_USERINFO, {.status = 504});
    TypeAndLogIn(ANN);
    UntilShown("ConnectionLostPopUp");
    // One tap has to be enough: a second later no other message may stand in front of the log-in
    // panel.
    Play("wait 0.5 \n tap OkButton \n wait 1 \n expect hidden OkPopUp \n expect shown LoginPanel");
    server.Mend();
    TypeAndLogIn(ANN);
    UntilSignedIn();
}

TEST_F(LogIn, TheIndianEditionNamesItselfAndItsCatalogue) {
    // Set before the sign-in, because the log-in request already has to carry the edition.
    Settings::Set("indian_edition", "true");
    SignInAnn();
    EXPECT_EQ(server.Received(Profile::API_LOGIN).at(0).Field("specialVersion"), "vennora-india");
    EXPECT_EQ(server.Received(Profile::API_QUERYGAMELIST).at(1).Field("lang"), "en_IN");
}

}  // namespace
