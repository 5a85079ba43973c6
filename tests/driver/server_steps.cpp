#include "engine/net/requests.h"
#include "engine/storage/json.h"
#include "engine/text/strings.h"
#include "server/profile.h"
#include "standins/server/local_server.h"
#include "tests/driver/driver.h"
#include "tests/support/signed_in.h"

namespace {

/// Of the signed-in user, asked without the network.
int ResultsOnServer(Driver& driver) {
    if (!Profile::instance) throw DriveFailure("nobody is signed in");
    ServerRequest query{.method = "GET", .path = Profile::API_QUERYRESULT};
    for (const auto& [name, value] : Profile::instance->GetAPIHeader()) query.headers[Strings::Lower(name)] = value;
    const ServerReply reply = driver.OwnServer().Answer(query);
    if (reply.status != 200) throw DriveFailure("the server answers " + reply.body);
    return Json::Parse(reply.body).value()["total"].AsInt();
}

const DriveStep serverResults("server results", "COUNT", [](Driver& driver, const StepWords& words) {
    const int held = ResultsOnServer(driver);
    if (held != static_cast<int>(words.Number(0))) throw DriveFailure("the server holds " + std::to_string(held));
});
const DriveStep serverOff("server off", "", [](Driver& driver, const StepWords&) { driver.OwnServer().Stop(); });
const DriveStep serverOn("server on", "", [](Driver& driver, const StepWords&) { driver.OwnServer().Start(); });
const DriveStep serverLatency("server latency", "SECONDS",
                              [](Driver&, const StepWords& words) { Requests::SetLatency(words.Number(0)); });
const DriveStep guest("guest", "", [](Driver& driver, const StepWords&) { SignInAsGuest(driver); });

}  // namespace
