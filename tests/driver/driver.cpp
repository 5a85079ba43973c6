/*
 * Runs the app frame by frame for a script or a test. Nearly everything comes down to RunFrame,
 * which steps the app once, lets requests and workers finish and then throws if a fault has turned
 * up. Waiting means running frames until a condition holds or the app time allowed is used up.
 * Calls that need the app start it through EnsureStarted, while the size, language and options set
 * before that are stored until Start uses them.
 */
#include "tests/driver/driver.h"

#include <fmt/core.h>

#include <ranges>
#include <utility>

#include "app/app.h"
#include "engine/canvas/screen.h"
#include "engine/core/chance.h"
#include "engine/core/faults.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/core/worker.h"
#include "engine/math/maths.h"
#include "engine/net/requests.h"
#include "engine/platform/platform.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "engine/text/date_time.h"
#include "engine/text/strings.h"
#include "tests/driver/text_check.h"

namespace {

// Less than half a frame rounds to 0, and then Wait runs nothing.
int FramesIn(float seconds) { return RoundToEven(seconds * Clock::FRAMES_PER_SECOND); }

void RequireScene(std::string_view scene) {
    if (!Scenes::Exists(scene)) throw DriveFailure(fmt::format("there is no scene \"{}\"", scene));
}

// Searched from the back, as the newest line is last; empty when no error was logged.
std::string LatestError() {
    std::vector<Log::Line> lines = Log::Recent();
    for (const Log::Line& line : lines | std::views::reverse) {
        if (line.level == Log::Level::Error) return line.text;
    }
    return {};
}

}  // namespace

// Faults from before this driver are counted as seen, so that they don't fail its first frame.
Driver::Driver() : faultsSeen(Faults::Count()) {
    Clock::SetWallTime(Clock::WallTime());
    DateTime::SetTimeZone("UTC");
    SetGuides(false);
    Settings::Set("local_server_forgives_repeats", "false");
}

// Defined here because the header only declares App, and unique_ptr needs the whole type to delete
// it.
Driver::~Driver() = default;

void Driver::SetGuides(bool on) { Settings::Set("first_run_guides", on ? "true" : "false"); }

void Driver::Start(std::string_view scene) {
    if (app) throw DriveFailure("the app has started already");
    // Chance and locale are set before the App is built, so that its construction already goes by
    // them.
    Chance::Seed(seed);
    Platform::SetLocale(systemLocale);
    // The app calls back into postCounter through this pointer, so the counter has to outlive it;
    // it does, being declared before app in the class.
    app = std::make_unique<App>(options, std::bind_front(&PostCounter::PassOn, &postCounter));
    RequireScene(scene.empty() ? Scenes::FirstName() : scene);
    app->Start(scene);
    RunFrame();
}

void Driver::EnsureStarted() {
    if (!app) Start();
}

void Driver::OpenScene(std::string_view scene) {
    if (!app) return Start(scene);
    RequireScene(scene);
    Scenes::Load(scene);
    RunFrames(2);
}

void Driver::Quit() {
    EnsureStarted();
    // The faults are looked at after this, so that those raised while the app is torn down count
    // too. The next call that needs the app would start a new one.
    app.reset();
    FailOnFault();
}

void Driver::Pause() {
    EnsureStarted();
    Frame::SetPaused(true);
    // Fingers that were down are forgotten, so none carries over into the time after Resume.
    fingers.clear();
    Worker::WaitForAll();
    FailOnFault();
}

void Driver::Resume() {
    EnsureStarted();
    minimised = false;
    Frame::SetPaused(false);
    RunFrame();
}

LocalServer& Driver::OwnServer() {
    EnsureStarted();
    if (!app->Server()) throw DriveFailure("the app does not run a server of its own");
    return *app->Server();
}

void Driver::SetSize(int width, int height) {
    options.width = width;
    options.height = height;
    if (!app) return;
    Screen::Resize(width, height);
    RunFrame();
}

void Driver::SetSystemLanguage(const std::string& locale) {
    // The locale is handed over only once, in Start, and a later change would have no effect.
    if (app) throw DriveFailure("the system's language can only be set before the app starts");
    systemLocale = locale;
}

void Driver::RunFrames(int count) {
    EnsureStarted();
    for (int frame = 0; frame < count; ++frame) RunFrame();
}

void Driver::RunFrame() {
    if (Platform::QuitRequested()) throw DriveFailure("the app has quit");
    // A paused app runs no frame, but the wall clock goes on by one step. Waits therefore still
    // come to an end, and the app finds that time has passed when it resumes.
    if (Frame::IsPaused()) return Clock::SetWallTime(Clock::WallTime() + RoundToEven(Clock::STEP * 1000));

    Frame::Run();
    // What the frame set off is finished before the next one, so a drive doesn't depend on how
    // fast the machine or the server is. Faults must be checked after both waits to be noticed in
    // the frame they belong to.
    Requests::WaitForAll(longestRequest, isHeld);
    Worker::WaitForAll();
    FailOnFault();
    if (!Platform::TakeBackgroundRequest()) return;
    minimised = true;
    Pause();
}

void Driver::FailOnFault() {
    // Compares the old count with the new one and stores the new one in the same step, so a fault
    // is thrown only once: with 2 seen and 3 now it fails, and the next call compares 3 with 3.
    if (std::exchange(faultsSeen, Faults::Count()) != Faults::Count())
        throw DriveFailure("a fault in the app: " + LatestError());
    TextCheck::FailOnMissing();
    if (const auto missing = Resources::TakeMissing(); !missing.empty())
        throw DriveFailure("there is no resource " + Strings::Join(missing, ", "));
}

void Driver::Wait(float seconds) { RunFrames(FramesIn(seconds)); }

void Driver::WaitUntil(const std::function<bool()>& condition, std::string_view what, float seconds) {
    EnsureStarted();
    // The condition is tested before the first frame and again after the last. With two frames
    // allowed it is looked at three times, and one that already holds costs no frame.
    for (int left = FramesIn(seconds); !condition(); --left) {
        if (left <= 0) {
            throw DriveFailure(
                fmt::format("waited {} s in vain for {}; the scene is \"{}\"", seconds, what, Scenes::CurrentName()));
        }
        RunFrame();
    }
}

void Driver::UntilScene(std::string_view scene, float seconds) {
    EnsureStarted();
    // Being there already needs no further frame, unlike arriving during the wait.
    if (Scenes::CurrentName() == scene) return;
    WaitUntil([&] { return Scenes::CurrentName() == scene; }, fmt::format("the scene \"{}\"", scene), seconds);
    // A scene is first seen after its first frame.
    RunFrame();
}

void Driver::UntilShown(std::string_view name, float seconds) {
    // The name is looked up afresh at each frame, so an object that is only created during the
    // wait is found as well.
    WaitUntil([&] { return IsShown(name); }, fmt::format("{} to be shown", name), seconds);
}

void Driver::UntilHidden(std::string_view name, float seconds) {
    WaitUntil([&] { return !IsShown(name); }, fmt::format("{} to be hidden", name), seconds);
}

void Driver::UntilText(std::string_view text, float seconds) {
    WaitUntil([&] { return ShowsText(text); }, fmt::format("the text \"{}\"", text), seconds);
}
