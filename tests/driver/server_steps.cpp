/*
 * Script steps that steer the test's own server and sign in a guest. A stopped server or a late
 * reply can make the app post a result again, so the step that causes such trouble also tells the
 * post counter of it. The step "server results" then checks both the number of results held and
 * that no play was posted more often than its mishaps explain.
 */
#include "engine/net/requests.h"
#include "engine/storage/json.h"
#include "engine/text/strings.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "server/profile.h"
#include "server/uploads/play_uploads.h"
#include "standins/server/local_server.h"
#include "tests/driver/driver.h"
#include "tests/support/signed_in.h"

namespace {

/// Of the signed-in user, asked without the network.
int ResultsOnServer(Driver& driver) {
    if (!Profile::instance) throw DriveFailure("nobody is signed in");
    ServerRequest query{.method = "GET", .path = Profile::API_QUERYRESULT};
    // The query goes straight to the server, so the header names are put into lower case here.
    for (const auto& [name, value] : Profile::instance->GetAPIHeader()) query.headers[Strings::Lower(name)] = value;
    const ServerReply reply = driver.OwnServer().Answer(query);
    if (reply.status != 200) throw DriveFailure("the server answers " + reply.body);
    return Json::Parse(reply.body).value()["total"].AsInt();
}

const DriveStep serverResults("server results", "COUNT", [](Driver& driver, const StepWords& words) {
    const int held = ResultsOnServer(driver);
    if (held != static_cast<int>(words.Number(0))) throw DriveFailure("the server holds " + std::to_string(held));
    driver.OwnPostCounter().ExpectNoneDoubled();
});
const DriveStep serverOff("server off", "", [](Driver& driver, const StepWords&) {
    // Stopped before the plays are read, so that a play posted just before the stop is still among
    // those excused.
    driver.OwnServer().Stop();
    // A recording that fails now has its result posted again.
    if (!DatabaseThread::_connection.IsOpen()) return;
    // Each play not yet marked as uploaded gets one excuse, and another if the server is stopped
    // again while it is still waiting.
    for (const Gamescore& play : DatabaseHandler::instance->QueryUploadZero())
        driver.OwnPostCounter().Excuse(play.completionDate);
});
const DriveStep serverOn("server on", "", [](Driver& driver, const StepWords&) { driver.OwnServer().Start(); });
const DriveStep serverLatency("server latency", "SECONDS", [](Driver& driver, const StepWords& words) {
    Requests::SetLatency(words.Number(0));
    // A latency equal to the app's patience already counts as late. A shorter one ends the excuses
    // for further posts, but those already given remain.
    driver.OwnPostCounter().SetRepliesLate(words.Number(0) >= PlayUploads::PATIENCE_SECONDS);
});
const DriveStep guest("guest", "", [](Driver& driver, const StepWords&) { SignInAsGuest(driver); });

}  // namespace
