/*
 * Runs the program from its command line to its exit status. `Run` reads the options, settles the
 * cases that need no app, then builds the app and the window and runs the frames. Errors travel up
 * as exceptions to `main`, which turns them into a line on stderr and a status.
 */
#include <fmt/core.h>

#include <optional>

#include "app/app.h"
#include "engine/platform/open_app.h"
#include "engine/platform/window.h"

namespace {

constexpr int STATUS_BAD_USAGE = 2;

constexpr const char* HELP = R"(Usage: tarvel [OPTION]...
Unless --data is given, all data is kept in ~/.local/share/tarvel.

{})";

void Run(std::vector<std::string> arguments) {
    AppOptions options = AppOptions::TakeFrom(arguments);
    // `TakeFrom` has removed what it knows, so whatever is left is unknown. This comes before the
    // help, so "--help --foo" is an error.
    if (!arguments.empty()) throw UsageError(fmt::format("unknown option \"{}\"", arguments.front()));
    if (options.help) return fmt::print(HELP, AppOptions::Help());
    // Only for the usual data folder; a run with --data goes on without asking.
    if (options.dataFolder.empty() && OpenApp::Show()) return;

    // The window opens only for an app that can start, and outlasts it.
    std::optional<Window> window;
    App app(options);
    window.emplace("Tarvel", options.width, options.height);
    window->SetIcon("shell/art/mark.svg");
    app.Start();
    window->Run();
}

}  // namespace

int main(int count, char** arguments) {
    try {
        Run({arguments + 1, arguments + count});
        return EXIT_SUCCESS;
    } catch (const UsageError& error) {
        fmt::print(stderr, "tarvel: {} (see tarvel --help)\n", error.what());
        return STATUS_BAD_USAGE;
    } catch (const std::exception& error) {
        fmt::print(stderr, "tarvel: {}\n", error.what());
        // Whoever has started the app from a menu sees no terminal.
        Window::ShowError("Tarvel", error.what());
        return EXIT_FAILURE;
    }
}
