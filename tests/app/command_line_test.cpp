#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>

#include "engine/storage/files.h"
#include "engine/storage/folder_lock.h"
#include "tests/support/temporary_data_folder.h"

namespace {

/// Becomes the app, which is built beside the tests, on a machine without a display. It finds no program of a desktop
/// that would show its error in a window.
void BecomeTheApp(std::vector<std::string> arguments) {
    for (const char* variable : {"DISPLAY", "WAYLAND_DISPLAY"}) unsetenv(variable);
    setenv("PATH", "/nowhere", true);
    setenv("SDL_VIDEODRIVER", "x11,offscreen", true);
    // What SDL keeps to the end would be told after the error.
    setenv("ASAN_OPTIONS", "detect_leaks=0", true);
    std::string program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("tarvel");
    std::vector<char*> words{program.data()};
    for (std::string& argument : arguments) words.push_back(argument.data());
    words.push_back(nullptr);
    execv(program.c_str(), words.data());
}

TEST(CommandLineTest, WhatKeepsTheAppFromStartingIsSaidInOneLine) {
    TemporaryDataFolder folder;
    Files::Write(folder.Path("file"), "");
    Files::MakeFolder(folder.Path("taken"));
    const FolderLock otherApp(folder.Path("taken"));
    // Not even root can read a link to itself.
    Files::MakeFolder(folder.Path("unreadable"));
    std::filesystem::create_symlink("device-id", folder.Path("unreadable/device-id"));
    struct Case {
        std::vector<std::string> arguments;
        int status;
        std::string said;
    };
    const Case cases[] = {
        {{"--fast"}, 2, "unknown option \"--fast\""},
        {{"--data"}, 2, "--data needs a value"},
        {{"--data", "--size", "8x6"}, 2, "--data needs a value"},
        {{"--size", "800"}, 2, "--size needs"},
        {{"--size", "800x-600"}, 2, "--size needs"},
        {{"--size", "99999999999x600"}, 2, "--size needs"},
        {{"--server", "example.org"}, 2, "--server needs"},
        {{"--data", folder.Path("file/below")}, 1, "Cannot read and write [^\n]*below"},
        {{"--data", folder.Path("taken")}, 1, "The app is already running"},
        {{"--data", folder.Path("unreadable")}, 1, "Cannot read and write [^\n]*device-id"},
        {{"--data", folder.Path(), "--size", "800x600"}, 1, "There is no display"},
    };
    for (const auto& [arguments, status, said] : cases) {
        EXPECT_EXIT(BecomeTheApp(arguments), testing::ExitedWithCode(status), "^tarvel: " + said + "[^\n]*\n$");
    }
}

}  // namespace
