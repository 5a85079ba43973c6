/*
 * Acts as the user of one device: reaches the menu, plays levels, logs out, and compares the diary
 * with what the device and the server hold. The waits for the user interface go through Await,
 * which also clears messages away and logs in again, so that faults on the way don't end a test.
 * NotePlay writes down each finished level, and the Expect methods later measure the app against
 * those notes. Unmet expectations are thrown as DriveFailure.
 */
#include "tests/records/devices/owner.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <chrono>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/input_field.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/storage/json.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/util.h"
#include "server/logout/logout_check.h"
#include "server/profile.h"
#include "server/uploads/file_handler.h"
#include "shell/widgets/loading/synchroize_animation.h"
#include "tests/gameframework/bare_game.h"
#include "training/training_tracker.h"

namespace {

constexpr int FRAMES_BETWEEN_LOOKS = 10;
/// Long enough for the log-in's lock to open and for many faults to pass.
constexpr float PATIENCE_SECONDS = 300;
/// On a busy machine all that app time can pass while one request is slow.
constexpr std::chrono::seconds REAL_PATIENCE{20};

// While a scene is loading, neither the old nor the new one counts as reached.
bool IsIn(std::string_view scene) { return Scenes::CurrentName() == scene && !Scenes::IsLoading(); }

// The time stands first, so sorting these texts sorts the plays by completion.
std::string Entry(const std::string& completed, int points) { return fmt::format("{} ({} points)", completed, points); }

}  // namespace

void Owner::ReachMenu() {
    const Ref<TrainingTracker> tracker = TrainingTracker::instance;
    // A level that belongs to a training is left through its tracker, any other by loading the
    // menu directly.
    if (IsIn("bare") && tracker && tracker->trainingOnGoing) {
        tracker->BackToTrainingScreen();
    } else if (IsIn("bare")) {
        Scenes::Load("main");
    }
    Await([&] { return MenuIsFree(); }, "a free main menu");
}

void Owner::PlayLevel(int rightAnswers) {
    ReachMenu();
    PlayOpenedLevel(rightAnswers);
}

void Owner::PlayOpenedLevel(int rightAnswers) {
    MainGame::instance->UpdateGuide(BareGame::ID);
    Scenes::Load("bare");
    Await(
        [&] {
            const Ref<BareGame> game = Scenes::Find<BareGame>();
            // If the app has ended up in a scene without the game, the wait is over too. The
            // method then returns below without a play.
            if (!game) return !Scenes::IsLoading();
            if (!game->gameOngoing && !TapIfThere("PlayButton")) driver.TapAt({400, 600});
            return game && game->gameOngoing;
        },
        "the level's start");

    const Ref<BareGame> game = Scenes::Find<BareGame>();
    if (!game) return;
    // The first answers are the right ones: with 2, answers 0 and 1 are right and the rest wrong.
    for (int answer = 0; answer < BareGame::ANSWERS; ++answer) game->Answer(answer < rightAnswers);
    // The game may disappear while its end is awaited, for instance when the app leaves the scene.
    // The level is then not noted.
    driver.WaitUntil([&] { return !game || !game->gameOngoing; }, "the level's end");
    if (game) NotePlay();
}

void Owner::NotePlay() {
    // The row is looked up by the present time as text, so this has to run right at the level's
    // end. Any later and the text would no longer match.
    const std::string completed = DateTime::UtcNow().Format(UTC_TIME_FORMAT);
    const auto row = DatabaseThread::_connection.First<Gamescore>("completionDate = ?", {completed});
    if (!row) throw DriveFailure("the play of " + completed + " was not stored at once");
    // The file is read now because it leaves the device once it has been uploaded. Its hash is
    // enough to recognise the events on the server later.
    const std::string events = Files::Read(FileHandler::FILEPATH() + row->fileName + ".kvtx").value_or("");
    if (events.empty()) throw DriveFailure("the play of " + completed + " has no event file");
    diary.Note({Clock::WallTime(), row->gameScore, Diary::HashOf(events)});
}

void Owner::Linger(int frames) {
    for (int frame = 0; frame < frames; ++frame) Tick();
}

void Owner::TryToLogOut() {
    ReachMenu();
    Scenes::Find<LogoutCheck>()->checkMissingUpload();
    Await(
        [&] {
            // The first tap that succeeds ends the wait, so at most one button is pressed. Unsent
            // plays or records are answered with No, and the plain question with Yes. The caller
            // does not learn which it was.
            return !IsIn("main") || TapIfThere("UnsentPlaysPopup/Card/Buttons/NoButton") ||
                   TapIfThere("UnsentRecordsPopup/Card/Buttons/NoButton") ||
                   TapIfThere("LogoutPopup/Card/Buttons/YesButton");
        },
        "the outcome of the log-out check");
}

void Owner::ExpectDiaryOnDevice() {
    std::vector<std::string> found;
    for (const Gamescore& row : DatabaseThread::_connection.Select<Gamescore>()) {
        found.push_back(Entry(row.completionDate, row.gameScore));
        // A play is through when its status is 1 and it no longer names an event file.
        if (row.uploadStatus != 1 || !row.fileName.empty()) throw DriveFailure(found.back() + " is still pending");
        // The separate day columns must agree with the completion time, also for a play that was
        // made on the device in the other time zone.
        if (DateTime(row.year, row.month, row.day) != DateTime::Parse(row.completionDate).value().Date())
            throw DriveFailure(found.back() + " is filed under another day");
    }
    ExpectDiary(found, "on the device");
}

void Owner::ExpectDiaryOnServer(const std::set<std::string>& butTheEventsOf) {
    // The maximum equals Diary::MOST_PLAYS, so a full diary still fits into one reply.
    const Json results = Json::Parse(Fetch(Profile::API_QUERYRESULT + "?max=1000&sort=dateTimeCompleted")).value();
    std::vector<std::string> found;
    for (const Json& result : results["data"].Items()) {
        found.push_back(Entry(result["dateTimeCompleted"].AsString(), result["gameScore"].AsInt()));
    }
    // Works on a copy, so found keeps the server's order. Once this check has passed, position i
    // means the same play in the results, in found and in the diary, and the loop below relies on
    // that.
    ExpectDiary(found, "on the server");
    for (size_t i = 0; i < found.size(); ++i) {
        if (butTheEventsOf.contains(diary.Plays()[i].CompletionText())) continue;
        const std::string events = Fetch(Profile::API_SAVEFILE + results["data"][i]["id"].AsString() + "/kvtx");
        if (Diary::HashOf(events) != diary.Plays()[i].events)
            throw DriveFailure(found[i] + " has other events on the server");
    }
}

void Owner::ExpectDiary(std::vector<std::string> found, std::string_view where) const {
    std::vector<std::string> played;
    for (const Diary::Play& play : diary.Plays()) played.push_back(Entry(play.CompletionText(), play.points));
    std::ranges::sort(found);
    // The diary is not sorted here, because its plays were noted in the order of their completion.
    if (found == played) return;
    std::vector<std::string> missing, surplus;
    // Both lists must be sorted for this. Repeated entries are counted: a play found twice but
    // played once shows up once as surplus.
    std::ranges::set_difference(played, found, std::back_inserter(missing));
    std::ranges::set_difference(found, played, std::back_inserter(surplus));
    throw DriveFailure(
        fmt::format("{}: missing [{}], too many [{}]", where, fmt::join(missing, ", "), fmt::join(surplus, ", ")));
}

std::string Owner::Fetch(const std::string& api) {
    const Request reply = Profile::instance->Send(ApiCall(api));
    driver.WaitUntil([&] { return reply.IsDone(); }, api);
    // A failed request is not repeated, so this is meant for times when the network is
    // undisturbed.
    if (reply.Failed()) throw DriveFailure(api + ": " + reply.Error());
    return reply.Text();
}

void Owner::Await(const std::function<bool()>& done, std::string_view what) {
    const float limit = Clock::RealNow() + PATIENCE_SECONDS;
    const auto realLimit = std::chrono::steady_clock::now() + REAL_PATIENCE;
    // Gives up only when both limits have passed. If the 300 seconds of app time are over after 5
    // real ones, it goes on until 20 real seconds are reached.
    while (Clock::RealNow() < limit || std::chrono::steady_clock::now() < realLimit) {
        Linger(FRAMES_BETWEEN_LOOKS);
        // This one asks for another version of the app, and leads nowhere.
        if (driver.IsShown("DownloadPopUp")) throw Leaves();
        // A message may cover what is awaited, so after closing it the loop lets some frames pass
        // before it looks again.
        if (TapIfThere("OkButton")) continue;
        if (done()) return;
        // The app may fall back to the log-in at any moment, so each wait deals with it here.
        LogInIfAsked();
    }
    throw DriveFailure(fmt::format("waited in vain for {}; in \"{}\" these can be tapped:\n{}", what,
                                   Scenes::CurrentName(), driver.List()));
}

void Owner::Tick() {
    // Runs before each frame, so that a test can interfere in the middle of any wait that goes
    // through Linger. The driver's own WaitUntil does not pass here.
    meanwhile();
    driver.RunFrames();
}

bool Owner::TapIfThere(std::string_view name) {
    // An element can be shown and still not take a tap. It is looked up only after it is known to
    // be shown.
    if (!driver.IsShown(name) || !driver.CanTap(driver.Shown(name))) return false;
    driver.Tap(name);
    return true;
}

void Owner::LogInIfAsked() {
    if (!IsIn("login") || !driver.IsShown("LoginButton")) return;
    Profile::instance->L_Email->SetText(ADDRESS);
    Profile::instance->L_Pwd->SetText(PASSWORD);
    TapIfThere("LoginButton");
}

bool Owner::MenuIsFree() {
    // The scene is tested first, so the objects after it are touched in the main scene alone. The
    // menu is free when no log-out is running, the synchronisation's display has faded out
    // entirely and the tab can really be tapped.
    return IsIn("main") && !Profile::instance->IsLoggingOut() && SynchroizeAnimation::instance->c_grp->alpha == 0 &&
           driver.CanTap(driver.Shown("TabProgress"));
}
