// Starts the app in a window for a new user and, as soon as its first picture stands, prints the most memory that it
// has held, in kB. The benchmark of the start and a test run it. With "--hang-up" its terminal is closed at that
// moment.

#include <csignal>
#include <fstream>
#include <iostream>
#include <optional>

#include "app/app.h"
#include "engine/core/component.h"
#include "engine/core/scenes.h"
#include "engine/platform/platform.h"
#include "engine/platform/window.h"
#include "tests/support/temporary_data_folder.h"

namespace {

/// Makes the first frame the last.
class Quitter : public Component {
public:
    void WhenStarted() override { Platform::Quit(); }
};

class HangUp : public Component {
public:
    void WhenStarted() override { std::raise(SIGHUP); }
};

std::string PeakMemory() {
    std::ifstream status("/proc/self/status");
    std::string word;
    while (status >> word && word != "VmHWM:") continue;
    status >> word;
    return word;
}

}  // namespace

int main(int count, char**) try {
    TemporaryDataFolder data;
    std::optional<Window> window;
    App app({});
    window.emplace("Tarvel", 1920, 1080);
    app.Start();
    const Ref<Object> end = Scenes::Kept()->AddChild("End");
    count > 1 ? void(end->Add<HangUp>()) : void(end->Add<Quitter>());
    window->Run();
    std::cout << PeakMemory() << std::endl;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return EXIT_FAILURE;
}
