/*
 * Acts as a second client of the signed-in account by sending requests straight to the scripted
 * server. The public methods build a body, and Ask adds the user's headers, sends it and parses
 * the reply. Train, Cancel and Close look up the run through Run first, so they need one that
 * isn't closed yet. Anything the server refuses ends in an exception, so a test can't go on from a
 * state that was never reached.
 */
#include "tests/training/other_device.h"

#include <algorithm>
#include <stdexcept>

#include "engine/text/date_time.h"
#include "engine/text/strings.h"
#include "records/util.h"
#include "server/profile.h"

OtherDevice::OtherDevice(ScriptedServer& sharedServer) : server(sharedServer) {}

std::vector<Json> OtherDevice::Runs() { return Ask("GET", Profile::API_TRAININGRECORDS)["data"].Items(); }

std::vector<Json> OtherDevice::Assessments() { return Ask("GET", Profile::API_ASSESSMENTRECORD)["data"].Items(); }

void OtherDevice::OpenLevel(int game, int level) {
    Ask("POST", Profile::API_USERGAMESTATE + ("/" + std::to_string(game) + "/levelUnlocked"),
        Json::Object({{"data", level}}));
}

// Hangs the run on the first assessment that the server lists. at(0) throws if there is none, so
// the user must have been assessed before.
void OtherDevice::Begin(int programme, const std::string& day) {
    Ask("POST", Profile::API_TRAININGRECORDS,
        Json::Object({{"completedDays", 0},
                      {"completedSessionsToday", 0},
                      {"startAssessment", Assessments().at(0)["id"].AsInt()},
                      {"status", "STARTED"},
                      {"trainingProgramme", programme},
                      {"startDate", day + "T12:00:00Z"}}));
}

// Days are added to those the server holds, but games replace the count. A run at 3 days and 1
// game stands at 4 days and 0 games after Train(1).
void OtherDevice::Train(int days, int games) {
    const Json run = Run();
    Ask("POST", Profile::API_UPDATETRAININGRECORD + ("/" + run["id"].ToText()),
        Json::Object({{"completedDays", run["completedDays"].AsInt() + days},
                      {"completedSessionsToday", games},
                      {"totalSessionsOfToday", games},
                      {"lastAttemptedDate", DateTime::UtcNow().Format(UTC_TIME_FORMAT)},
                      {"status", "IN_PROGRESS"}}));
}

void OtherDevice::Cancel() { Ask("DELETE", Profile::API_TRAININGRECORDS + ("/" + Run()["id"].ToText())); }

void OtherDevice::Close() {
    // Read before the cancel, which takes the run off the server. The closed run is posted as a
    // new one with the old counts, and the nested assessment and programme go back as bare ids.
    const Json run = Run();
    Cancel();
    Ask("POST", Profile::API_TRAININGRECORDS,
        Json::Object({{"completedDays", run["completedDays"]},
                      {"completedSessionsToday", run["completedSessionsToday"]},
                      {"startAssessment", run["startAssessment"]["id"]},
                      {"status", "COMPLETED"},
                      {"trainingProgramme", run["trainingProgramme"]["id"]},
                      {"startDate", run["startDate"]}}));
}

// The first run that isn't closed. Closed ones stay in the list, so the first entry alone wouldn't
// do.
Json OtherDevice::Run() {
    for (const Json& run : Runs()) {
        if (run["status"].AsString() != "COMPLETED") return run;
    }
    throw std::runtime_error("The other device has no run");
}

Json OtherDevice::Ask(const std::string& method, const std::string& path, const Json& body) {
    ServerRequest request{.method = method, .path = path, .body = body.ToText()};
    for (const auto& [name, value] : Profile::instance->GetAPIHeader()) request.headers[Strings::Lower(name)] = value;
    const ServerReply reply = server.Answer(request);
    if (reply.status != 200) throw std::runtime_error(path + " was refused: " + reply.body);
    return Json::Parse(reply.body).value();
}
