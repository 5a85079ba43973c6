// Starts the app in a window for a new user and, as soon as its first picture stands, prints the most memory that it
// has held, in kB. The benchmark of the start and tests run it. With "--hang-up" its terminal is closed at that moment,
// with "--take-window-away" its window is taken away.

#include <csignal>
#include <fstream>
#include <iostream>
#include <map>
#include <optional>

#include "app/app.h"
#include "engine/core/component.h"
#include "engine/core/scenes.h"
#include "engine/platform/platform.h"
#include "engine/platform/window.h"
#include "tests/support/temporary_data_folder.h"

// Xlib has one of its own.
#define Window WindowOnServer
#include <X11/Xlib.h>
#undef Window

namespace {

/// As some desktops do at a log-out.
void TakeWindowAway() {
    Display* server = XOpenDisplay(nullptr);
    XDestroySubwindows(server, DefaultRootWindow(server));
    XCloseDisplay(server);
}

const std::map<std::string_view, void (*)()> WAYS_TO_END = {
    {"", Platform::Quit}, {"--hang-up", [] { std::raise(SIGHUP); }}, {"--take-window-away", TakeWindowAway}};

/// Makes the first frame the last.
class Quitter : public Component {
public:
    void (*quit)() = nullptr;

    void WhenStarted() override { quit(); }
};

std::string PeakMemory() {
    std::ifstream status("/proc/self/status");
    std::string word;
    while (status >> word && word != "VmHWM:") continue;
    status >> word;
    return word;
}

}  // namespace

int main(int count, char** words) try {
    TemporaryDataFolder data;
    std::optional<Window> window;
    App app({});
    window.emplace("Tarvel", 1920, 1080);
    app.Start();
    Scenes::Kept()->AddChild("Quitter")->Add<Quitter>()->quit = WAYS_TO_END.at(count > 1 ? words[1] : "");
    window->Run();
    std::cout << PeakMemory() << std::endl;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return EXIT_FAILURE;
}
