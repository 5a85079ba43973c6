// Plays the demonstration with drawing, and names each touch that holds a frame for too long.

#include <fmt/core.h>

#include <chrono>
#include <cstdlib>

#include "engine/core/clock.h"
#include "engine/core/component.h"
#include "engine/core/scenes.h"
#include "engine/input/hit_test.h"
#include "engine/input/input.h"
#include "engine/net/requests.h"
#include "engine/render/screenshot.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "tests/driver/driver.h"
#include "tests/support/temporary_data_folder.h"

namespace {

constexpr double LONGEST_FRAME_MS = 100;

/// Draws and times the frames that follow each tap, unless it loads a scene.
class TouchWatch : public Component {
public:
    /// Milliseconds.
    double slowest = 0;

    void WhenStarted() override { StartRoutine(Watch()); }

private:
    static constexpr int FRAMES_AFTER_A_TAP = 4;

    Routine Watch() {
        using Stopwatch = std::chrono::steady_clock;
        while (true) {
            // Touches are watched one after another: the next press is looked for only when the
            // frames below are through.
            co_await Until([] { return Input::FingerPressed(); });
            const Ref<Object> target = TouchableAt(Input::PointerPosition());
            // The path is kept as text, because the tap may destroy the object before the message
            // is printed.
            const std::string touched = target ? target->Path() : "nothing";
            // The frame of the press itself is drawn here but not timed.
            co_await EndOfFrame();
            Screenshot::Take();
            const Ref<Object> scene = Scenes::Current();
            for (int frame = 0; frame < FRAMES_AFTER_A_TAP; ++frame) {
                // The driver waits for the server after each frame, which a window does not.
                Requests::WaitForAll(Driver::PATIENCE);
                const Stopwatch::time_point start = Stopwatch::now();
                co_await NextFrame();
                co_await EndOfFrame();
                Screenshot::Take();
                const double length = std::chrono::duration<double, std::milli>(Stopwatch::now() - start).count();
                // The reference goes empty when the tap has replaced the scene, and the frame that
                // did so is not counted.
                if (!scene) break;
                slowest = std::max(slowest, length);
                if (length > LONGEST_FRAME_MS) fmt::print("{:.0f} ms after a touch on {}\n", length, touched);
            }
        }
    }
};

}  // namespace

int main() {
    TemporaryDataFolder data;
    Driver driver;
    Driver::SetGuides(true);
    driver.Start();
    // The watch hangs under Scenes::Kept() and not under a scene, since it has to outlast the
    // demonstration's changes of scene and is read after the last line.
    const auto watch = Scenes::Kept()->AddChild("TouchWatch")->Add<TouchWatch>();
    for (const std::string& line : Strings::Lines(Resources::ReadText("../tests/demo.drive").value())) {
        // The watch draws for itself, so lines that take a shot are left out, and the guides are
        // on already.
        if (!line.starts_with("shot") && line != "guides on") driver.Play(line);
    }
    fmt::print("The slowest frame after a touch took {:.0f} ms.\n", watch->slowest);
    // A frame of exactly 100 ms still passes.
    return watch->slowest > LONGEST_FRAME_MS ? EXIT_FAILURE : EXIT_SUCCESS;
}
