/*
 * Runs the app in turn as two devices with one server, and keeps the books that tell a lost or
 * doubled play from an excusable one. Requests reach PassOn through the gateway, which counts the
 * posts and notes which runs were created. Tests that disturb the network report it through
 * NoteMishap or NoteInterruption. What has to outlive the killed processes lies in files or in
 * shared memory.
 */
#include "tests/records/devices/household.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/storage/json.h"
#include "engine/storage/preferences.h"
#include "engine/storage/settings.h"
#include "engine/text/date_time.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/unsent.h"
#include "tests/gameframework/bare_game.h"
#include "tests/support/scripted_server.h"

namespace {

struct DeviceSetUp {
    const char* folder;
    const char* timeZone;
};
// Device serves as the index, so the order must be that of the enum.
constexpr DeviceSetUp DEVICES[] = {{"phone", "+08:00"}, {"tablet", "-07:00"}};

}  // namespace

Household::Household() {
    // On the phone the next day and month have begun.
    Clock::SetWallTime(DateTime(2024, 2, 29, 23, 0).UnixMilliseconds());
    // At 23:00 UTC on 29 February it is 07:00 on 1 March on the phone, and 16:00 on 29 February on
    // the tablet.
    const Json account =
        Json::Object({{"emailAddress", Owner::ADDRESS}, {"name", "Ann"}, {"password", Owner::PASSWORD}});
    LocalServer(ScriptedServer::QuickOptions())
        .Answer({.method = "POST", .path = Profile::API_REGISTRATION, .body = account.ToText()});
}

void Household::Use(Device device, const std::function<void(Owner&)>& use, const LocalServer::Gateway& network) {
    driver.LiveUntilKilled([&] {
        // The preferences are read again after the folder has changed, or the app would start with
        // those of the other device.
        Files::SetDataFolder(folders.Path(DEVICES[device].folder));
        Preferences::Reload();
        DateTime::SetTimeZone(DEVICES[device].timeZone);
        // The kill before this use explains a first post of the unfinished plays, and of no other.
        const std::set<std::string> unfinished = UnfinishedPlays();
        for (const Diary::Play& play : diary->Plays()) {
            // A play without an event file on either device counts as posted, so one more post of
            // it is a double.
            if (!unfinished.contains(play.CompletionText())) posts.Note(play.CompletionText());
        }
        inUse = device;
        // A network given by the test replaces PassOn, and has to call it itself for the books to
        // be kept. The gateway must be set before the server is built with it.
        gateway = network ? network : std::bind_front(&Household::PassOn, this);
        RestartServer();
        Scenes::Add("bare", BareGame::BuildScene);
        driver.Start("login");
        Owner owner(driver, *diary, *runs);
        try {
            use(owner);
        } catch (const Owner::Leaves&) {
            // As good an end as any.
        } catch (const DriveFailure&) {
            // The recent log lines are printed before the failure goes on, because they vanish
            // with this process.
            for (const Log::Line& line : Log::Recent()) fmt::print(stderr, "{}\n", line.text);
            throw;
        }
        posts.ExpectNoneDoubled();
    });
}

void Household::LetHoursPass(int hours) { Clock::SetWallTime(DateTime::UtcNow().AddHours(hours).UnixMilliseconds()); }

void Household::RestartServer() {
    ServerOptions options = ScriptedServer::QuickOptions();
    options.folder = folders.Path("server");
    // The old server is destroyed before the new one is built on the same folder. The new one may
    // have another address, so the setting and a profile that already exists are both told. At the
    // first call there may be no profile yet.
    server.emplace(options, gateway);
    Settings::Set("server_url", server->Url());
    if (Profile::instance) Profile::instance->SelectServer();
}

ServerReply Household::PassOn(LocalServer& local, const ServerRequest& request) {
    const ServerReply reply = posts.PassOn(local, request);
    if (reply.status == 200) NoteCreation(request, reply);
    return reply;
}

void Household::NoteCreation(const ServerRequest& request, const ServerReply& reply) {
    if (request.method == "POST" && request.path == Profile::API_TRAININGRECORDS) {
        // The server's id is the index. One outside the array makes at() throw.
        Creation& creation = creations->at(Json::Parse(reply.body).value()["id"].AsInt());
        creation.device = inUse;
        creation.start = RunDiary::StartOf(request.JsonBody()["startDate"].AsString());
    } else if (request.path.starts_with(Profile::API_UPDATETRAININGRECORD)) {
        Creation& creation = creations->at(Json::Parse(reply.body).value()["id"].AsInt());
        // An update from the other device does not show that the creating one ever learned the id.
        if (creation.device == inUse) creation.isKnown = true;
    }
}

void Household::NoteMishap(const ServerRequest& request, const ServerReply& reply) {
    // A result carries its completion time. An event file carries no such thing, so its play is
    // found below by the hash of the content.
    if (request.path == Profile::API_UPLOADRESULT) posts.Excuse(request.JsonBody()["dateTimeCompleted"].AsString());
    if (!request.path.starts_with(Profile::API_SAVEFILE)) return;
    for (size_t i = 0; i < PlayCount(); ++i) {
        const Diary::Play& play = diary->Plays()[i];
        if (play.events != Diary::HashOf(request.body)) continue;
        posts.Excuse(play.CompletionText());
        // Kept by position in shared memory, because later processes must know it too.
        if (reply.status == HTTP::NOT_FOUND) (*turnedDown)[i] = true;
    }
}

void Household::NoteInterruption() {
    for (const std::string& play : UnfinishedPlays()) posts.Excuse(play);
}

std::set<std::string> Household::UnfinishedPlays() const {
    std::set<size_t> onDevices;
    for (const DeviceSetUp& device : DEVICES) {
        // Both folders are searched, whichever device is in use. A play is through once neither
        // holds its event file.
        for (const std::string& file : Files::List(folders.Path(device.folder))) {
            if (file.ends_with(".kvtx")) onDevices.insert(Diary::HashOf(Files::Read(file).value_or("")));
        }
    }
    std::set<std::string> plays;
    for (const Diary::Play& play : diary->Plays()) {
        if (onDevices.contains(play.events)) plays.insert(play.CompletionText());
    }
    return plays;
}

void Household::ExpectEveryPlayEverywhere() {
    // Until then a device waits for what it has posted without a reply.
    LetHoursPass(1);
    // What the tablet sends in this round can't have reached the phone, whose turn is over. The
    // comparison therefore needs a second round.
    for (Device device : {Phone, Tablet}) {
        Use(device, [&](Owner& owner) {
            owner.ReachMenu();
            // What the synchronisation leaves to the offline queue goes when the menu is entered again.
            if (Unsent::Plays()) driver.OpenScene("main");
            driver.WaitUntil([] { return !Unsent::Plays(); }, "the offline queue");
        });
    }
    std::set<std::string> kept = UnfinishedPlays();
    for (size_t i = 0; i < PlayCount(); ++i) {
        // Leaves the plays that are still on a device and were also turned down. If A and B are
        // both on a device and A alone was turned down, A remains, and B's missing events will
        // count as a failure.
        if (!(*turnedDown)[i]) kept.erase(diary->Plays()[i].CompletionText());
    }
    for (Device device : {Phone, Tablet}) {
        Use(device, [&](Owner& owner) {
            owner.ReachMenu();
            owner.ExpectDiaryOnServer(kept);
            owner.ExpectDiaryOnDevice();
            // Tells the runs whose creating device never used their id afterwards, as happens when
            // the reply to the creation was lost.
            owner.ExpectRuns([&](int64_t start) {
                return std::ranges::any_of(
                    *creations, [&](const Creation& creation) { return creation.start == start && !creation.isKnown; });
            });
        });
    }
}
