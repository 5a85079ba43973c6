/*
 * Sets up the smallest app in which the server client can run, and the steps that its tests share.
 * The constructor registers Ann with the server, Launch opens a bare "login", and a log-in leads
 * on to a bare "main". The helpers act through Profile and DatabaseHandler and wait for a visible
 * or stored result.
 */
#include "tests/server/client_fixture.h"

#include "engine/core/scenes.h"
#include "engine/storage/json.h"
#include "gameframework/game_services.h"
#include "records/database_handler.h"
#include "records/rows/gamescore.h"
#include "server/logout/logout_check.h"
#include "server/logout/logout_panels.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

void BuildBareMainScene(Ref<Object> scene) {
    const AppScreen screen = AddScreen(scene);
    AddGameServices(scene);
    AddButton(screen.content, "LogoutButton", "Logout_Confirm")->clicked +=
        {AddLogoutCheck(screen), &LogoutCheck::checkMissingUpload};
}

}  // namespace

ClientFixture::ClientFixture() {
    const Json ann = Json::Object(
        {{"emailAddress", ANN}, {"name", "Ann"}, {"password", PASSWORD}, {"dob", "061950"}, {"isMale", false}});
    server.Answer({.method = "POST", .path = Profile::API_REGISTRATION, .body = ann.ToText()});
}

void ClientFixture::Launch() {
    Scenes::Add("nothing", [](Ref<Object>) {});
    // The app starts in an empty scene; "login" and "main" are added before OpenScene asks for the
    // first of them.
    Start("nothing");
    Scenes::Add("login", BuildBareLoginScene);
    Scenes::Add("main", BuildBareMainScene);
    OpenScene("login");
}

void ClientFixture::LaunchSignedOut() {
    Launch();
    UntilShown("LoginPanel");
}

void ClientFixture::TypeAndLogIn(const std::string& email, const std::string& password) {
    Profile::instance->L_Email->SetText(email);
    Profile::instance->L_Pwd->SetText(password);
    Profile::instance->LogIn();
}

void ClientFixture::UntilSignedIn() {
    UntilScene("main");
    // The scene alone is not enough: a test that kills the app next relies on the token being on
    // disk.
    WaitUntil([&] { return Files::Exists(Path("Token.dat")); }, "the stored token");
}

void ClientFixture::SignInAnn() {
    LaunchSignedOut();
    TypeAndLogIn(ANN);
    UntilSignedIn();
}

void ClientFixture::AnnWasHere(bool withUnsentPlay) {
    LiveUntilKilled([&] {
        SignInAnn();
        if (withUnsentPlay) StoreUnsentPlay();
    });
    // Counts in the test that follows begin at zero, without the requests of this earlier run.
    server.ForgetReceived();
}

void ClientFixture::ExpectMessage(const std::string& key) {
    UntilText(Localized(key), 20);
    // The pauses let the pop-up settle before the tap and close after it, so that a following
    // message is not mistaken for this one.
    Wait(0.5f);
    Tap("OkButton");
    Wait(0.5f);
}

void ClientFixture::Finish(Routine routine) {
    // The leading :: is needed because testing::Test has a member named Run, which would hide the
    // type.
    const ::Run run = Profile::instance->StartRoutine(std::move(routine));
    WaitUntil([&] { return !run.IsRunning(); }, "the routine's end");
}

void ClientFixture::StoreUnsentPlay() {
    DatabaseHandler::instance->AddGameScore({.gameId = 1, .level = 1}, DateTime::UtcNow());
}

int ClientFixture::UnsentPlays() { return DatabaseHandler::instance->returnNotUploadedNumber(); }

std::string ClientFixture::FolderOf(const std::string& email) { return Files::InDataFolder("User_Data_" + email); }
