#include <fmt/core.h>
#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <span>

#include "engine/canvas/screen.h"
#include "engine/core/clock.h"
#include "engine/storage/preferences.h"
#include "engine/text/strings.h"
#include "tests/driver/driver.h"

namespace {

struct ScriptLine {
    int number;
    std::string text;
};

/// What a killed process leaves to the next, in memory that both share: the state of the device, and how it fared.
struct Legacy {
    int64_t wallTime = 0;
    int width = 0;
    int height = 0;
    char locale[64] = "";
    char failure[4096] = "the app crashed";
};

template <size_t SIZE>
void Store(char (&into)[SIZE], const std::string& text) {
    std::snprintf(into, SIZE, "%s", text.c_str());
}

/// The threads that are not asleep, this one among them.
int ThreadsAwake() {
    int awake = 0;
    for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
        std::string status;
        std::getline(std::ifstream(thread.path() / "stat"), status);
        awake += status.find(") S ") == std::string::npos;
    }
    return awake;
}

/// A lock that another thread holds at a fork, such as the sanitiser's for memory, stays locked in the child for ever.
/// A test's server has such threads, and they hold none while they sleep.
void WaitUntilOtherThreadsSleep() {
    for (int quietLooks = 0; quietLooks < 3; quietLooks = ThreadsAwake() == 1 ? quietLooks + 1 : 0) usleep(500);
}

std::vector<ScriptLine> StepsOf(std::string_view script) {
    std::vector<ScriptLine> steps;
    int number = 0;
    for (const std::string& line : Strings::Lines(script)) {
        ++number;
        std::string text = Strings::Trim(line.substr(0, line.find(" # ")));
        if (!text.empty() && !text.starts_with('#')) steps.push_back({number, text});
    }
    return steps;
}

void Perform(Driver& driver, std::span<const ScriptLine> steps) {
    for (const ScriptLine& step : steps) {
        try {
            DriveStep::Perform(driver, step.text);
        } catch (const std::exception& error) {
            throw DriveFailure(fmt::format("line {}: {}: {}", step.number, step.text, error.what()));
        }
    }
}

/// Why it failed; empty if it didn't.
std::string FailureOf(const std::function<void()>& life) {
    try {
        life();
    } catch (const std::exception& error) {
        return error.what();
    }
    return testing::Test::HasFailure() ? "an expectation failed before the app was killed" : "";
}

}  // namespace

void Driver::Play(std::string_view lines) {
    std::vector<ScriptLine> steps = StepsOf(lines);
    for (auto from = steps.begin();; ++from) {
        auto kill = std::ranges::find(from, steps.end(), "kill", &ScriptLine::text);
        if (kill == steps.end()) return Perform(*this, {from, kill});
        LiveUntilKilled([&] { Perform(*this, {from, kill}); });
        from = kill;
    }
}

void Driver::LiveUntilKilled(const std::function<void()>& life) {
    if (app) throw DriveFailure("an app that is to be killed must start within the same steps");
    void* memory = mmap(nullptr, sizeof(Legacy), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) throw DriveFailure("there is no memory to share with another process");
    auto* shared = new (memory) Legacy;

    std::fflush(nullptr);
    WaitUntilOtherThreadsSleep();
    pid_t process = fork();
    if (process == 0) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        std::string failure = FailureOf([&] {
            life();
            EnsureStarted();
        });
        *shared = {Clock::WallTime(), Screen::Width(), Screen::Height()};
        Store(shared->locale, systemLocale);
        Store(shared->failure, failure);
        std::fflush(stdout);
        raise(SIGKILL);
    }
    if (process > 0) waitpid(process, nullptr, 0);
    Legacy legacy = *shared;
    munmap(memory, sizeof(Legacy));

    if (process < 0) throw DriveFailure("no other process can be started");
    if (*legacy.failure) throw DriveFailure(legacy.failure);
    Clock::SetWallTime(legacy.wallTime);
    SetSize(legacy.width, legacy.height);
    systemLocale = legacy.locale;
    // A new life draws other numbers, as it would on a device.
    ++seed;
    Preferences::Reload();
}
