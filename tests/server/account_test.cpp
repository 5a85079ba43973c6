/*
 * Runs the account routines of Profile against the local server: sign-up, password reset, profile
 * changes and a guest's registration under a real address. A test launches the app, scripts the
 * replies it needs and lets the routine end. It then compares the requests that the server
 * recorded with what the device holds in its fields, token file, user folder and database. The
 * guest tests start from PlayAsGuest, so that an unsent play shows whether the data followed the
 * account. Where LiveUntilKilled is followed by Launch, the second run has only what the first one
 * left on disk.
 */
#include "engine/controls/input_field.h"
#include "engine/platform/platform.h"
#include "engine/storage/json.h"
#include "engine/storage/settings.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/gamescore.h"
#include "records/rows/user_profile.h"
#include "shell/popups/main_pop_up_handler.h"
#include "tests/server/client_fixture.h"
#include "tests/support/full_disk.h"

namespace {

using testing::Contains;
using testing::Field;
using testing::HasSubstr;

class Account : public ClientFixture {
protected:
    // Needs at least one recorded request for that call, because back() of an empty list is
    // undefined.
    std::string LastBody(const std::string& api) { return server.Received(api).back().body; }

    /// Leaves an unsent play.
    void PlayAsGuest() {
        LaunchSignedOut();
        Profile::instance->Guest();
        UntilSignedIn();
        // UntilSignedIn returns as soon as the scene and the token file are there. The extra
        // seconds put the play clearly after the work that the sign-in sets off.
        Wait(5);
        StoreUnsentPlay();
    }
};

TEST_F(Account, AChildSignsUpWithAParentsConsentAndLogsIn) {
    // Set before the launch; it comes back as lang=tr in the address of the registration.
    SetSystemLanguage("tr");
    LaunchSignedOut();
    Wait(2);
    // The details are chosen to be awkward: capitals in the address, which must be sent in lower
    // case, and a quote, a backslash and an emoji in the name, which must survive the JSON text.
    // The parent's address is one that the server already knows as a user.
    const AccountDetails child = {.email = "Bo@Example.org",
                                  .name = "B\"o\\ 😀",
                                  .password = PASSWORD,
                                  .dob = "012020",
                                  .isMale = true,
                                  .country = "TR",
                                  .parentEmail = ANN};
    Profile::instance->SignUp(child);
    EXPECT_TRUE(Profile::instance->IsSigningUp());
    WaitUntil([] { return !Profile::instance->IsSigningUp(); }, "the sign-up");
    EXPECT_EQ(server.Received().back().target, "/registration?lang=tr");
    // The body is compared character by character, so the order of the fields, the spaces, the
    // bare False and True and the quoted "True" of isMale all count.
    EXPECT_EQ(server.Received().back().body,
              R"({ "emailAddress": "bo@example.org", "name": "B\"o\\ 😀", "password": "correct horse", )"
              R"("emailMe": False, "acceptedEULA": True, "dob": "012020", "isMale": "True", "country": "TR", )"
              R"("parentEmail": "ann@example.org", "isParentConsentSignedUp": "True"})");
    EXPECT_TRUE(MainPopUpHandler::Current()->pop_verification->IsShown());
    MainPopUpHandler::Current()->pop_verification->Hide();

    Profile::instance->SignUp(child);
    ExpectMessage("PopUp_AlrExist");
    TypeAndLogIn(child.email);
    UntilSignedIn();
    // The name has gone to the server and come back by now, so equality shows that escaping and
    // unescaping cancel out.
    EXPECT_EQ(Profile::instance->d_username->m_Data, child.name);
    EXPECT_EQ(Profile::instance->d_parentEmail->m_Data, ANN);
}

TEST_F(Account, AFailureWithoutACodeIsToldTooAndBlamesWhatWasEnteredOnlyIfTheServerDoes) {
    LaunchSignedOut();
    server.Script(Profile::API_PING, {});
    // Neither reply carries a code in its body, so the status alone decides: 400 blames the
    // details that were entered, 503 blames the connection.
    for (auto [status, message] : {std::pair(400, "PopUp_UserInfoError"), {503, "PopUp_CheckInternet"}}) {
        server.Script(Profile::API_REGISTRATION, {.status = status});
        Profile::instance->SignUp({.email = "bo@example.org", .name = "Bo", .password = PASSWORD});
        ExpectMessage(message);
    }
    // ResetPassword takes no address as a parameter but reads it from this field, so the field has
    // to be filled first.
    Profile::instance->recovery_Email->SetText(ANN);
    Finish(Profile::instance->ResetPassword());
    ExpectMessage("PopUp_CheckInternet");
}

TEST_F(Account, AnUpdateChangesTheDeviceOnlyOnceTheServerHasIt) {
    SignInAnn();
    // The password is the setting that stands for "leave it as it is". That is why the body
    // expected below has no password field.
    const AccountDetails change = {
        .name = "Anna", .password = Settings::Get("unchanged_password"), .dob = "061998", .isMale = false};
    // With times = 1 only the first update fails. The second call sends the same details to the
    // working server, so the reply alone makes the difference.
    server.Script(Profile::API_UPDATEUSERINFO, {.status = 500, .times = 1});
    Finish(Profile::instance->ProfileChanged(change));
    ExpectMessage("PopUp_AccFail");
    EXPECT_EQ(Profile::instance->d_username->m_Data, "Ann");

    Finish(Profile::instance->ProfileChanged(change));
    ExpectMessage("PopUp_AccountUpdated");
    EXPECT_EQ(LastBody(Profile::API_UPDATEUSERINFO), R"({ "name": "Anna", "dob": "061998", "isMale":False})");
    // The row in the local database has to follow as well, not only the field in memory.
    EXPECT_EQ(DatabaseHandler::instance->QueryUserProfile().value().userName, "Anna");
    // Ann is registered with "061950", which sets this flag at sign-in. The new "061998" must
    // clear it without another log-in.
    EXPECT_FALSE(Profile::instance->b_forElderly);
}

TEST_F(Account, AGuestFindsTheirAccountAgainWithoutTheDevicesIdentifier) {
    LiveUntilKilled([&] { PlayAsGuest(); });
    // Deleted between the two runs, so that the second one cannot take the identifier from this
    // file. The guest log-in after the log-out must still lead to the same user id.
    Files::Delete(Path("device-id"));
    Launch();
    UntilSignedIn();
    const int guest = Profile::userId;
    Profile::instance->LogOut();
    UntilShown("LoginPanel");
    Profile::instance->Guest();
    UntilSignedIn();
    EXPECT_EQ(Profile::userId, guest);
}

TEST_F(Account, AGuestWhoRegistersTakesAllPlaysToTheNewAddress) {
    // Refused uploads keep the plays unsent; otherwise there would be nothing left to count after
    // the move.
    server.Script(Profile::API_UPLOADRESULT, {.status = 500});
    LiveUntilKilled([&] {
        PlayAsGuest();
        Play("pause \n resume");
        Finish(Profile::instance->TryRegister({.email = "Bo@example.org", .name = "Bo", .password = PASSWORD}));
        EXPECT_THAT(Files::Read(Path("Token.dat")).value(), HasSubstr("bo@example.org"));
        // Pausing and resuming after the registration, just before the kill, must not bring the
        // guest's address or folder back.
        Play("pause \n resume \n pause");
    });
    EXPECT_THAT(server.Received(Profile::API_REGISTRATION),
                Contains(Field(&ServerRequest::body, HasSubstr(R"("emailAddress": "bo@example.org")"))));
    // A guest's address is the device identifier plus a suffix, and the folder is named after it.
    // After the move no folder of that name may remain.
    EXPECT_FALSE(Files::FolderExists(FolderOf(Platform::DeviceIdentifier() + Settings::Get("guest_email_suffix"))));
    Launch();
    UntilScene("main");
    EXPECT_EQ(Profile::instance->d_username->m_Data, "Bo");
    // Ann is the first account and the guest the second. An id of 2 therefore shows that
    // registering renames the guest's account instead of adding a third one.
    EXPECT_EQ(Profile::userId, 2);
    EXPECT_EQ(DatabaseHandler::folderPath, FolderOf("bo@example.org"));
    EXPECT_EQ(UnsentPlays(), 1);
}

TEST_F(Account, AGuestWhoRegistersGetsTheAssessmentForTheirAgeAtOnce) {
    LaunchSignedOut();
    Profile::instance->Guest();
    UntilSignedIn();
    Finish(Profile::instance->TryRegister(
        {.email = "bo@example.org", .name = "Bo", .password = PASSWORD, .dob = "061950"}));
    // A guest has no date of birth and starts with the flag off. It must follow the registered
    // date in the same session, without a relaunch.
    EXPECT_TRUE(Profile::instance->b_forElderly);
}

TEST_F(Account, AGuestWhoRegistersOnAFullDiskKeepsThePlaysThatLiveInMemory) {
    server.Script(Profile::API_UPLOADRESULT, {.status = 500});
    PlayAsGuest();
    // The server shares the disk, and could not store the account.
    server.Script(Profile::API_REGISTRATION, {.body = "{}"});
    {
        // The disk stays full as long as this object lives, so the braces decide when space comes
        // back.
        FullDisk disk;
        Wait(1);
        // The first play was written while there was room. This one finds the disk full, and the
        // database goes on in memory; the rest of the test depends on that, hence the ASSERT.
        StoreUnsentPlay();
        ASSERT_TRUE(DatabaseThread::_connection.IsInMemory());
        ExpectMessage("PopUp_DiskFull");
        Finish(Profile::instance->TryRegister({.email = "bo@example.org", .name = "Bo", .password = PASSWORD}));
        EXPECT_EQ(DatabaseHandler::folderPath, FolderOf("bo@example.org"));
        // One play from before the disk filled up and one from after it: the change of folder must
        // carry both, although the database is in memory.
        EXPECT_EQ(UnsentPlays(), 2);
    }
    // There is room again, and within this script the database returns to a file. Still two plays:
    // none lost, none doubled.
    Play("wait 11 \n pause \n resume");
    EXPECT_FALSE(DatabaseThread::_connection.IsInMemory());
    EXPECT_EQ(UnsentPlays(), 2);
}

TEST_F(Account, ThePlaysFollowEvenWhenTheReplyToTheRegistrationIsLost) {
    server.Script(Profile::API_UPLOADRESULT, {.status = 500});
    LiveUntilKilled([&] {
        PlayAsGuest();
        Play("pause");
    });
    // The identifier of the device is part of the request, so the server can tie the new address
    // to the guest it already knows.
    const Json bo = Json::Object({{"emailAddress", "bo@example.org"},
                                  {"name", "Bo"},
                                  {"password", PASSWORD},
                                  {"udi", Platform::DeviceIdentifier()}});
    // The request goes to the server directly and the app never sees the answer. The server now
    // knows Bo, while the device still holds the guest's token and folder, and the next launch has
    // to bring the two together.
    server.Answer({.method = "POST", .path = Profile::API_REGISTRATION, .body = bo.ToText()});
    Launch();
    UntilScene("main");
    EXPECT_EQ(DatabaseHandler::folderPath, FolderOf("bo@example.org"));
    EXPECT_EQ(UnsentPlays(), 1);
}

TEST_F(Account, AMoveToANewAddressThatWasCutOffIsFinishedWithoutTheServer) {
    const std::string guest = Platform::DeviceIdentifier() + Settings::Get("guest_email_suffix");
    const std::string bo = "bo@example.org";
    LiveUntilKilled([&] { PlayAsGuest(); });
    // With the server gone, the launches below can finish the move only from what is on disk.
    server.GoAway();
    auto expectBosPlay = [&] {
        Launch();
        UntilScene("main");
        EXPECT_EQ(DatabaseHandler::folderPath, FolderOf(bo));
        EXPECT_EQ(UnsentPlays(), 1);
    };

    // First interruption: the folder already has the new name, but the database inside is still
    // named after the guest.
    Files::Move(FolderOf(guest), FolderOf(bo));
    LiveUntilKilled(expectBosPlay);
    const std::string database = "_highscore.qxd";
    // Second interruption: only the database file gets its old name back. The move succeeds only
    // if the run before had renamed that file, so the ASSERT checks that too.
    ASSERT_TRUE(Files::Move(FolderOf(bo) + "/" + bo + database, FolderOf(bo) + "/" + guest + database));
    expectBosPlay();
    EXPECT_FALSE(Files::FolderExists(FolderOf(guest)));
}

TEST_F(Account, AGuestWhoSignsUpAgainAfterAnOldBackupGoesOnInTheirOwnFolderAndLeavesOnlyWhatIsUnsent) {
    const Ref<DatabaseHandler>& records = DatabaseHandler::instance;
    PlayAsGuest();
    const std::string guest = Profile::instance->d_email->m_Data;
    const std::string play = records->QueryUploadZero().at(0).completionDate;
    // The server's data came from the backup too.
    server.Script(Profile::API_REGISTRATION, {.body = "{}"});
    for (bool isSent : {false, true}) {
        // Gives Bo's folder an unsent play of its own, as an old backup would, before the guest's
        // folder is opened again.
        records->Open("bo@example.org");
        Wait(1);
        StoreUnsentPlay();
        records->Open(guest);
        // The date of completion identifies the row. In the second pass the guest's play counts as
        // sent, so nothing in that folder is still needed.
        if (isSent) records->changeUploadStatus(play);
        // The registration of the first pass has put Bo's address here, so the second pass must
        // begin as the guest again.
        Profile::instance->d_email->m_Data = guest;

        Finish(Profile::instance->TryRegister({.email = "bo@example.org", .name = "Bo", .password = PASSWORD}));
        EXPECT_EQ(DatabaseHandler::folderPath, FolderOf("bo@example.org"));
        // First pass: the play is unsent, so the guest's folder stays. Second pass: it is sent, so
        // the folder goes.
        EXPECT_EQ(Files::FolderExists(FolderOf(guest)), !isSent);
        WaitUntil([] { return UnsentPlays() == 0; }, "the play's way to the server");
    }
}

TEST_F(Account, AForeignWebPageIsNotTakenForTheServersConsent) {
    LaunchSignedOut();
    server.Script("", {.body = "<html>Welcome to our hotel</html>"});
    Finish(Profile::instance->ResetPassword());
    ExpectMessage("PopUp_CheckInternet");
    // The guest log-in needs the real server; the page is put back afterwards.
    server.Mend();
    Profile::instance->Guest();
    UntilSignedIn();

    const std::string guest = Profile::instance->d_email->m_Data;
    const AccountDetails bo = {.email = "bo@example.org", .name = "Bo", .password = PASSWORD};
    server.Script("", {.body = "<html>Welcome to our hotel</html>"});
    // A reply that is not the server's own must neither show the verification pop-up nor change
    // the address or the name on the device.
    Finish(Profile::instance->TryRegister(bo));
    EXPECT_FALSE(MainPopUpHandler::Current()->pop_verification->IsShown());
    Finish(Profile::instance->ProfileChanged(bo));
    ExpectMessage("PopUp_AccFail");
    EXPECT_EQ(Profile::instance->d_email->m_Data, guest);
    EXPECT_EQ(Profile::instance->d_username->m_Data, "Guest");
}

TEST_F(Account, ANewPasswordCanBeAskedForOnlyByAKnownAddress) {
    LaunchSignedOut();
    Profile::instance->recovery_Email->SetText("nobody@example.org");
    Finish(Profile::instance->ResetPassword());
    ExpectMessage("PopUp_DontExist");
    Profile::instance->recovery_Email->SetText(ANN);
    Finish(Profile::instance->ResetPassword());
    EXPECT_TRUE(MainPopUpHandler::Current()->pop_passwordRecovery->IsShown());
}

TEST_F(Account, LabelsOfOlderDataBecomeCodes) {
    SignInAnn();
    // Labels and codes are matched by position. The education codes have one entry more, in front:
    // "School" is the first label and becomes "1", not "0". The country lists are equally long, so
    // "Peru", second in one, becomes "PE", second in the other.
    for (auto [name, text] : {std::pair{"Education", "School;College"},
                              {"EducationCode", "0;1;2"},
                              {"Country", "Chile;Peru"},
                              {"CountryCode", "CL;PE"}}) {
        Files::WriteUtf16(Path(std::string(name) + ".dat"), text);
    }
    Profile::instance->d_education->m_Data = "School";
    Profile::instance->d_country->m_Data = "Peru";
    Finish(Profile::instance->ConvertCurrentProfile());
    WaitUntil([&] { return server.Count(Profile::API_UPDATEUSERINFO) == 1; }, "the update");
    EXPECT_THAT(LastBody(Profile::API_UPDATEUSERINFO), testing::EndsWith(R"("country": "PE", "education": "1"})"));
}

}  // namespace
