/*
 * These tests start the app in different states of device and server and check where the user ends
 * up, which files are there and which requests were made. An online start goes from the token or
 * log-in through user info, version check and catalogues to the menu; when the server fails, local
 * data and packaged copies take over. A second concern is the user's folder: the version check may
 * clear it, but not while it holds something unsent. The last tests feed odd or broken catalogue
 * replies.
 */
#include <filesystem>

#include "engine/controls/button.h"
#include "engine/controls/input_field.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/platform/platform.h"
#include "engine/storage/json.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/training_record.h"
#include "records/user_folder.h"
#include "server/catalogue_files.h"
#include "shell/localization/localized.h"
#include "shell/popups/main_pop_up_handler.h"
#include "shell/tables/basic_dat_extractor.h"
#include "tests/server/client_fixture.h"
#include "tests/support/full_disk.h"

namespace {

class StartUp : public ClientFixture {
protected:
    // The catalogues must match their packaged copies completely. The game list is built from
    // them, so only its existence is checked here.
    void ExpectPackagedCatalogues() {
        for (const CatalogueFile& file : CATALOGUE_FILES) {
            EXPECT_EQ(Files::ReadUtf16(Path(file.name)), file.PackagedCopy()) << file.name;
        }
        EXPECT_TRUE(Files::Exists(Path("gameList.dat")));
    }

    // Checks that the offline road brought back the whole user: the profile is loaded, the id is
    // known and the database lies in Ann's own folder.
    void ExpectAnnOffline() {
        UntilScene("main");
        EXPECT_TRUE(Profile::b_Offline);
        EXPECT_TRUE(Profile::instance->b_loadedProfile);
        EXPECT_EQ(Profile::userId, 1);
        EXPECT_EQ(DatabaseHandler::folderPath, FolderOf(ANN));
    }

    // Takes a pointer to member so that one helper serves each pop-up of the handler. It waits
    // until the pop-up is shown, gives it half a second and taps a button below it.
    void Answer(Ref<Object> MainPopUpHandler::* member) {
        // The arrow is called by hand because ->* needs a plain pointer on its left.
        Ref<Object> popUp = MainPopUpHandler::Current().operator->()->*member;
        WaitUntil([&] { return popUp->IsShown(); }, "the pop-up");
        Wait(0.5f);
        Tap(popUp->GetBelow<Button>()->object);
    }
};

TEST_F(StartUp, AFirstLogInBringsTheProfileTheCataloguesAndTheMenu) {
    LaunchSignedOut();
    TypeAndLogIn("Ann@Example.org");
    WaitUntil([&] { return server.Count(Profile::API_LOGIN) == 1; }, "the log-in request");
    // The address was typed with capitals. The field must hold the form that the folder is named
    // after, or one user could end up with two folders.
    EXPECT_EQ(Profile::instance->L_Email->text, ANN);
    UntilSignedIn();

    EXPECT_EQ(DatabaseHandler::folderPath, FolderOf(ANN));
    EXPECT_EQ(Profile::instance->d_username->m_Data, "Ann");
    EXPECT_EQ(Profile::instance->d_sex->m_Data, "Female");
    EXPECT_TRUE(Profile::instance->b_forElderly);
    EXPECT_FALSE(Profile::b_Offline);
    // One request per catalogue file; later tests count them against the table's size.
    EXPECT_EQ(server.Count(Profile::API_QUERYGAMELIST), 10);
    ExpectPackagedCatalogues();
    EXPECT_THAT(Files::ReadUtf16(Path("TrainingProgrammeData.dat")).value(), testing::StartsWith(R"({"data":[{)"));
}

TEST_F(StartUp, TheSecondStartAsksForNeitherPasswordNorCatalogue) {
    AnnWasHere(true);
    // Keeps the stored play from being sent, so that the count of one at the end shows that it
    // survived the start.
    server.Script(Profile::API_UPLOADRESULT, {.status = 500});
    Launch();
    UntilScene("main");
    EXPECT_FALSE(Profile::b_Offline);
    EXPECT_EQ(server.Count(Profile::API_LOGIN) + server.Count(Profile::API_QUERYGAMELIST), 0);
    EXPECT_EQ(UnsentPlays(), 1);
}

TEST_F(StartUp, AGuestIsInTheMenuWithinSecondsAndFoundAgainWithoutTheServer) {
    LiveUntilKilled([&] {
        LaunchSignedOut();
        Profile::instance->Guest();
        UntilScene("main", 4);
        UntilSignedIn();
    });
    ExpectPackagedCatalogues();
    server.GoAway();
    Launch();
    UntilScene("main", 4);
    // Without the server the guest can only be recognised by what the first life left on the
    // device.
    EXPECT_THAT(DatabaseHandler::folderPath, testing::EndsWith(Settings::Get("guest_email_suffix")));
    EXPECT_EQ(Profile::userId, 2);
}

TEST_F(StartUp, TheServerInsideTheAppServesAGuestAndCanBeSwitchedOff) {
    // With an empty address the app uses its built-in server. The count of 0 at the end proves
    // that nothing went to the test's own server.
    Options().serverUrl.clear();
    LaunchSignedOut();
    Play("server off");
    Profile::instance->Guest();
    ExpectMessage("PopUp_CheckInternet");
    Play("server on \n guest \n expect scene main");
    EXPECT_EQ(server.Count(), 0);
}

TEST_F(StartUp, TheTokenIsNeitherLoggedNorReadableByOthers) {
    LaunchSignedOut();
    Profile::instance->Guest();
    UntilSignedIn();
    for (const Log::Line& line : Log::Recent()) {
        EXPECT_THAT(line.text, testing::Not(testing::HasSubstr(Profile::instance->d_token->m_Data)));
    }
    using std::filesystem::perms;
    // Readable and writable by the owner alone, so mode 0600 and nothing for group or others.
    EXPECT_EQ(std::filesystem::status(Path("Token.dat")).permissions(), perms::owner_read | perms::owner_write);
}

TEST_F(StartUp, AfterElevenTimeOutsTheMenuComesFromLocalData) {
    AnnWasHere();
    // One catalogue is missing, so the start without a server has to fill the gap from the
    // packaged copy.
    Files::Delete(Path("DE_GameData.dat"));
    // An empty path stands for all requests, so nothing on the server answers in time.
    server.Script("", {.status = 504});
    Launch();
    Wait(1);
    EXPECT_EQ(server.Count(Profile::API_USERINFO), 11);
    ExpectAnnOffline();
    // The count is unchanged: 1 request and 10 repeats, and none once the app has gone offline.
    EXPECT_EQ(server.Count(Profile::API_USERINFO), 11);
    ExpectPackagedCatalogues();
}

TEST_F(StartUp, AfterAnUpdateWithoutTheServerThePackagedTitlesStandInUntilItIsReached) {
    AnnWasHere();
    // The old catalogues hold a single made-up game, so a file that was not replaced would be
    // noticed.
    for (const CatalogueFile& file : CATALOGUE_FILES) Files::WriteUtf16(Path(file.name), "The only game,\"\"\n");
    Settings::Set("catalogue_version", Settings::Get("catalogue_version") + ".1");
    server.Script("", {.status = 504});
    LiveUntilKilled([&] {
        Launch();
        ExpectAnnOffline();
    });
    ExpectPackagedCatalogues();
    EXPECT_EQ(server.Count(Profile::API_QUERYGAMELIST), 0);
    server.Mend();
    Launch();
    UntilScene("main");
    EXPECT_EQ(server.Count(Profile::API_QUERYGAMELIST), std::ssize(CATALOGUE_FILES));
}

TEST_F(StartUp, APageThatIsNoUserInfoDoesNotCostTheToken) {
    AnnWasHere();
    server.Script("", {.body = "<html>Welcome to our hotel</html>"});
    Launch();
    ExpectAnnOffline();
    // Only a real refusal may cost the token. A page from some network in between says nothing
    // about it.
    EXPECT_TRUE(Files::Exists(Path("Token.dat")));
}

TEST_F(StartUp, ARefusedTokenLeadsBackToTheLogInAndLosesNoPlay) {
    AnnWasHere(true);
    server.Script(Profile::API_USERINFO, {.status = 401, .times = 1});
    server.Script(Profile::API_UPLOADRESULT, {.status = 500});
    Launch();
    UntilText(Localized("PopUp_AuthenFail"));
    // A 401 is an answer, so it is not repeated as a time-out would be.
    EXPECT_EQ(server.Count(Profile::API_USERINFO), 1);
    Answer(&MainPopUpHandler::pop_Misc);
    UntilShown("LoginPanel");
    // The token is gone, but the unsent play must still be there after the new log-in.
    EXPECT_FALSE(Files::Exists(Path("Token.dat")));

    TypeAndLogIn(ANN);
    UntilScene("main");
    EXPECT_EQ(UnsentPlays(), 1);
}

TEST_F(StartUp, AServerThatGoesAwayAfterAFirstLogInLeavesTheUserSignedInWithTheirProfile) {
    // The ping before the log-in is the last one that is answered.
    server.Script("/registration", {.status = 504});
    server.Script(Profile::API_PING, {.times = 1});
    LiveUntilKilled([&] {
        LaunchSignedOut();
        TypeAndLogIn(ANN);
        Answer(&MainPopUpHandler::pop_noInternetAfterLogin);
        ExpectAnnOffline();
    });
    ExpectPackagedCatalogues();
    server.GoAway();
    Launch();
    ExpectAnnOffline();
    // The first life never got beyond the log-in online. The profile from that log-in must have
    // been stored, or this start would have nothing to show.
    EXPECT_EQ(Profile::instance->d_sex->m_Data, "Female");
}

TEST_F(StartUp, AFullDiskIsToldInTheMenuAndNotOnTheLoadingPage) {
    LaunchSignedOut();
    FullDisk disk;
    DatabaseThread::_connection.OpenInMemory(DatabaseThread::_connection.Snapshot());
    Wait(1);
    // The loading page must not show the message. It has to be kept until the menu opens.
    ExpectHidden("OkPopUp");
    OpenScene("main");
    ExpectMessage("PopUp_DiskFull");
}

TEST_F(StartUp, GoingOnOfflineEndsTheOnlineRoadAndDoesNothingInTheMenu) {
    AnnWasHere();
    // The held version check stops the online road halfway, so that going offline really
    // interrupts something.
    server.Script(Profile::API_CHECKVERSION, {.held = true});
    Launch();
    WaitUntil([&] { return server.Count(Profile::API_CHECKVERSION) == 1; }, "the online road");
    Profile::instance->ContinueOffline();
    ExpectAnnOffline();
    // The late answer is released now. If the abandoned road went on with it, the training
    // programmes would be asked for.
    server.Mend();
    Profile::instance->ContinueOffline();
    Wait(3);
    ExpectAnnOffline();
    EXPECT_EQ(server.Count(Profile::API_QUERYTRAININGPROGRAMMES), 0);
}

TEST_F(StartUp, ANotFoundAfterATimeOutIsNoVerdictOnTheVersion) {
    server.Script("/registration", {.status = 404});
    // Takes the ping out of the 404 above, so that the server still counts as reachable.
    server.Script(Profile::API_PING, {});
    server.Script(Profile::API_CHECKVERSION, {.status = 504, .times = 1});
    SignInAnn();
    // 1 time-out and 10 answers of 404. Had the first 404 been taken for a verdict, the count
    // would have stopped at 2.
    EXPECT_EQ(server.Count(Profile::API_CHECKVERSION), 11);
}

TEST_F(StartUp, TheChineseBuildNamesItsLanguageAndChecksTheCataloguesVersionButNotTheApps) {
    Settings::Set("build_version", "ChineseProduction");
    LaunchSignedOut();
    Wait(2);
    Profile::instance->SignUp({.email = "bo@example.org", .name = "Bo", .password = PASSWORD});
    Answer(&MainPopUpHandler::pop_verification);
    const auto sent = server.Received(Profile::API_REGISTRATION);
    EXPECT_THAT(sent.back().body, testing::EndsWith(R"("acceptedEULA": True, "lang": "zh_CN"})"));
    TypeAndLogIn("bo@example.org");
    UntilSignedIn();
    // The catalogues' version is still recorded in a file of its own, which is what the next line
    // checks.
    EXPECT_EQ(server.Count(Profile::API_CHECKVERSION), 0);
    EXPECT_EQ(Files::ReadUtf16(Path("gameDataVersion.dat")), Settings::Get("catalogue_version"));
    EXPECT_FALSE(Profile::instance->b_SaveKVTX);
}

TEST(DeviceFactsTest, OnlySimplifiedChineseCountsAsChineseAndTheAssetsLieBelowTheResources) {
    // The country decides where there is one: zh_TW is not counted, while zh alone is.
    for (auto [locale, chinese] : {std::pair("zh_CN.UTF-8", true), {"zh", true}, {"zh_TW", false}, {"ja_JP", false}}) {
        Platform::SetLocale(locale);
        EXPECT_EQ(Profile::IsSystemChinese(), chinese) << locale;
    }
    Resources::SetRoot("/opt/tarvel");
    // The path has the form of an address inside a package: the root, an exclamation mark and the
    // assets folder.
    EXPECT_EQ(Profile::GetStreamingAssetsPath(), "jar:file:///opt/tarvel!/assets/");
}

TEST_F(StartUp, ANewDataVersionClearsTheUsersFolder) {
    AnnWasHere();
    Files::Write(FolderOf(ANN) + "/old", "");
    // Any difference from the version stored in the folder is enough to clear it. Nothing is
    // unsent here, so nothing holds the clearing back.
    Settings::Set("data_version", Settings::Get("data_version") + ".1");
    Launch();
    UntilScene("main");
    EXPECT_FALSE(Files::Exists(FolderOf(ANN) + "/old"));
}

TEST_F(StartUp, ANewOrMissingDataVersionClearsNoFolderWithSomethingUnsent) {
    // Three kinds of unsent things: a play, a training record and a recording that has no row in
    // the database.
    const std::function<void()> unsent[] = {
        StoreUnsentPlay,
        [] { DatabaseHandler::instance->UpdateTrainingRecord({.a_id = 123456}); },
        [] { Files::Write(FolderOf(ANN) + "/20260304-050607-.kvt", "waves"); },
    };
    SignInAnn();
    for (const auto& store : unsent) {
        // Begins each case with an emptied folder, so that only the thing stored below can protect
        // it. The marker file shows whether the folder was cleared.
        Profile::ClearFile(ANN);
        DatabaseHandler::instance->Init();
        Files::Write(FolderOf(ANN) + "/old", "");
        store();
        DatabaseHandler::instance->Close();
        // Neither the first version nor a different one after it may clear the folder while
        // something is unsent.
        for (const char* version : {"1", "2"}) {
            Finish(Profile::instance->CheckAppVersion(ANN, "version.dat", version, true, FolderOf(ANN)));
            EXPECT_TRUE(Files::Exists(FolderOf(ANN) + "/old")) << &store - unsent << ", version " << version;
        }
    }
}

TEST_F(StartUp, AFolderWithADatabaseButNoVersionIsKept) {
    SignInAnn();
    const std::string old = FolderOf(ANN) + "/old";
    auto check = [&](const char* version) {
        Finish(Profile::instance->CheckAppVersion(ANN, "version.dat", version, true, FolderOf(ANN)));
    };
    Files::Write(old, "");
    // Closing leaves the database packed as a .zip. The second case opens it and deletes the
    // archive, so both forms must be recognised as a database.
    for (const bool packed : {true, false}) {
        DatabaseHandler::instance->Close();
        if (!packed) {
            DatabaseHandler::instance->Init();
            Files::Delete(UserFolder::DatabaseOf(ANN) + ".zip");
        }
        Files::Delete(FolderOf(ANN) + "/version.dat");
        check("1");
        EXPECT_TRUE(Files::Exists(old)) << (packed ? "packed" : "open");
    }
    // The check above has recorded version "1" by now, so this is a real change, and with nothing
    // unsent the folder is cleared.
    check("2");
    EXPECT_FALSE(Files::Exists(old));
}

TEST_F(StartUp, ACopyFromADiscCanBeWrittenAgain) {
    AnnWasHere(true);
    const auto readOnly = std::filesystem::perms{0555};
    // The second name contains a backslash and only resembles a user's folder. Neither belongs to
    // the app, so their permissions must stay as they are.
    const std::string others[] = {Path("lost+found"), Path(R"(User_Data_ann\old)")};
    for (const std::string& folder : {FolderOf(ANN), others[0], others[1]}) {
        Files::MakeFolder(folder);
        std::filesystem::permissions(folder, readOnly);
    }
    Launch();
    UntilSignedIn();
    // 0555 lacks the right to write. Only the owner gets it back, which makes 0755.
    EXPECT_EQ(std::filesystem::status(FolderOf(ANN)).permissions(), std::filesystem::perms{0755});
    for (const std::string& folder : others)
        EXPECT_EQ(std::filesystem::status(folder).permissions(), readOnly) << folder << " isn't the app's";
}

TEST_F(StartUp, AUserInfoWithoutAnIdLeavesTheKnownOne) {
    AnnWasHere(false);
    server.Script(Profile::API_USERINFO,
                  {.body = R"({"id": null, "name": "Ann", "emailAddress": "ann@example.org", "dob": "061950"})"});
    Launch();
    UntilSignedIn();
    EXPECT_EQ(Profile::userId, 1);
}

TEST_F(StartUp, AUserInfoWithoutAnAddressLeavesTheUserInTheirOwnFolder) {
    server.Script(Profile::API_USERINFO, {.body = R"({"id": 1, "name": "Ann", "emailAddress": null})"});
    AnnWasHere(true);
    server.Script(Profile::API_UPLOADRESULT, {.status = 500});
    Launch();
    UntilScene("main");
    // The folder is found by the address. If the null replaced the known address, the unsent play
    // would be left in a folder that nobody opens.
    EXPECT_EQ(DatabaseHandler::folderPath, FolderOf(ANN));
    EXPECT_EQ(UnsentPlays(), 1);
}

TEST_F(StartUp, WhatACatalogueLacksComesFromItsPackagedCopy) {
    SignInAnn();
    const auto reader = Profile::instance->object->Add<BasicDatExtractor>();
    // Lets the server send the given number of games titled "Sent", deletes the old files so that
    // they must be made anew, and returns the lines of the game list built from them.
    auto titlesAfter = [&](int slot, int games) {
        Json reply = Json::Array();
        for (int game = 0; game < games; ++game) reply.Add(Json::Object({{"titleLabel", "Sent"}}));
        server.Script(Profile::API_QUERYGAMELIST, {.body = reply.ToText()});
        for (const char* file : {CATALOGUE_FILES[slot].name, "gameList.dat"}) Files::Delete(Path(file));
        Finish(Profile::instance->CreateGameData(slot));
        Finish(reader->LoadFile());
        return Strings::Lines(Files::ReadUtf16(Path("gameList.dat")).value_or(""));
    };
    const std::vector<std::string> packaged = Strings::Lines(Files::ReadUtf16(Path("gameList.dat")).value());
    // An empty list from the server is no reason to empty the catalogue: the packaged titles stay.
    for (int slot : {0, ENGLISH_CATALOGUE_SLOT}) EXPECT_EQ(titlesAfter(slot, 0), packaged) << slot;

    // One game sent replaces one title, and the rest up to the last are filled in from the
    // packaged copy.
    const std::vector<std::string> titles = titlesAfter(0, 1);
    ASSERT_EQ(titles.size(), packaged.size());
    EXPECT_THAT(titles[1], testing::HasSubstr("Sent"));
    EXPECT_EQ(titles.back(), packaged.back());
    // 99 games are more than the packaged copy holds, yet the list must not grow beyond it.
    EXPECT_EQ(titlesAfter(ENGLISH_CATALOGUE_SLOT, 99).size(), packaged.size()) << "the others are shorter now";
}

TEST_F(StartUp, CatalogueTextsLoseTheirQuotesAndKeepTheirLineBreaks) {
    SignInAnn();
    server.Script(Profile::API_QUERYGAMELIST,
                  {.body = R"([{"titleLabel": "\"né\"", "descriptionLabel": "a, \"new\"\nb", "attention": 1,
                                "spatial": 0, "decision": 0, "memory": 1, "multiTask": 0}])"});
    Files::Delete(Path("GameData.dat"));
    Finish(Profile::instance->CreateGameData(ENGLISH_CATALOGUE_SLOT));
    // The quotes inside the texts are gone, and the pair around the second field is there because
    // it contains a comma. The line break is written as a backslash and an n, so a game stays on
    // one line.
    EXPECT_THAT(Files::ReadUtf16(Path("GameData.dat")).value(), testing::StartsWith("né,\"a, new\\nb\",1,0,0,1,0\n"));
}

// The parameter is an index into the table of replies below.
class StartUpWithBrokenReplies : public StartUp, public testing::WithParamInterface<int> {};

// From the connection down to the content: no complete answer, no JSON, JSON of the wrong types,
// and 2^20 = 1048576 open brackets, which would exhaust the stack of a parser that recurses
// without a limit.
const ServerFault BROKEN_REPLIES[] = {
    {.cutOff = true, .times = 3},
    {.body = "<html>"},
    {.body = R"([{"titleLabel": [], "data": 7}, null])"},
    {.body = std::string(1 << 20, '[')},
};

TEST_P(StartUpWithBrokenReplies, TheMenuComesWithThePackagedCatalogues) {
    for (const std::string& api :
         {Profile::API_CHECKVERSION, Profile::API_QUERYGAMELIST, Profile::API_QUERYTRAININGPROGRAMMES}) {
        server.Script(api, BROKEN_REPLIES[GetParam()]);
    }
    SignInAnn();
    ExpectPackagedCatalogues();
    // Only the first reply has a count. After three cut-offs the server answers properly and the
    // programmes arrive; the other replies stay broken, and no file may be written from them.
    EXPECT_EQ(Files::Exists(Path("TrainingProgrammeData.dat")), BROKEN_REPLIES[GetParam()].times.has_value());
}

// The range follows the table's size, so a reply added there is tested without a change here.
INSTANTIATE_TEST_SUITE_P(, StartUpWithBrokenReplies, testing::Range<int>(0, std::size(BROKEN_REPLIES)));

}  // namespace
