/*
 * Drives the app at random for a number of seconds, and adds a step that taps with two fingers at
 * once. In each round LookAround collects the controls that can be tapped, DrawWhim picks an
 * action by weight, and the action becomes one or more step lines that Do writes to the trail and
 * performs. The whims aim at the controls of the last look, so a whim that changes the screen
 * halfway has to look again. The random generator is seeded by the driver and is the one source of
 * choice, which is why the order of the draws matters.
 */
#include <fmt/core.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <random>
#include <utility>

#include "engine/canvas/screen.h"
#include "engine/controls/input_field.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/input/input.h"
#include "engine/input/touch_handler.h"
#include "engine/storage/files.h"
#include "gameframework/game/game.h"
#include "tests/driver/driver.h"
#include "tests/driver/sight.h"
#include "tests/records/finished_level.h"

namespace {

/// An aimless, impatient user, who draws on a chance of their own. All they do is done as steps, and noted in
/// `wander-SEED.drive` in the picture folder, so the way to a failure can be played again and cut down.
class Wanderer {
public:
    explicit Wanderer(Driver& hands) : driver(hands), chance(hands.seed) {
        // The folder has to exist before the trail is opened in it.
        Files::MakeFolder(driver.pictureFolder);
        trail.open(Files::Join(driver.pictureFolder, fmt::format("wander-{}.drive", driver.seed)));
    }

    void Wander(float seconds) {
        if (!driver.HasStarted()) driver.Start();
        // Set after the start, so the time that starting takes does not count as a standstill.
        lastFree = Clock::RealNow();
        // The time is checked between whims, so the last one may run past the end.
        for (const float end = Clock::RealNow() + seconds; Clock::RealNow() < end;) {
            LookAround();
            (this->*DrawWhim())();
            // A whim may leave the app minimised, and the next look needs it back in front.
            if (driver.IsMinimised()) Do("resume");
        }
    }

private:
    using Whim = void (Wanderer::*)();

    /// Seconds of app time after which a user who can do nothing is stuck.
    static constexpr float LONGEST_STANDSTILL = 120;
    /// Of so many controls the least tried is taken, or the tab bar would undo every step into a page.
    static constexpr int LOOKS = 6;

    Whim DrawWhim() {
        // The weights add up to 100, so the loop below finds a whim for any draw. A draw of 40
        // leaves 2 after Tap's 38 and falls below zero at the 8 of TapTwice.
        static constexpr std::pair<int, Whim> WEIGHTS[] = {
            {38, &Wanderer::Tap},          {8, &Wanderer::TapTwice},     {4, &Wanderer::TapOverlapping},
            {4, &Wanderer::TapBoth},       {3, &Wanderer::TapAnywhere},  {5, &Wanderer::Swipe},
            {6, &Wanderer::Type},          {4, &Wanderer::GoBack},       {15, &Wanderer::Wait},
            {2, &Wanderer::LookAway},      {1, &Wanderer::Resize},       {4, &Wanderer::SwitchServer},
            {3, &Wanderer::UpsetHeadband}, {3, &Wanderer::HeadForALevel}};
        for (int left = Below(100); const auto& [weight, whim] : WEIGHTS) {
            if ((left -= weight) < 0) return whim;
        }
        return &Wanderer::Wait;
    }

    void LookAround() {
        controls = Sight::Objects();
        // Keeps an object if it handles touches itself, is not faded out and can be reached. The
        // handler is tested for null before it is asked.
        std::erase_if(controls, [&](const auto& object) {
            auto handler = object->template Get<TouchHandler>();
            return !handler || !handler->IsInteractable() || Sight::ControlOf(object) != object ||
                   Sight::Opacity(object) == 0 || !driver.CanTap(object);
        });
        // A stopped clock in the main scene counts as a standstill even if controls are open. In
        // other scenes it is not held against the app.
        const bool frozen = Scenes::CurrentName() == "main" && Clock::TimeScale() == 0;
        if (!controls.empty() && !frozen) lastFree = Clock::RealNow();
        if (Clock::RealNow() - lastFree < LONGEST_STANDSTILL) return;
        throw DriveFailure(fmt::format("stuck in the scene \"{}\": {}", Scenes::CurrentName(),
                                       frozen ? "time stands still" : "nothing can be tapped"));
    }

    void Tap() { Do("tap at " + SomeControl()); }
    void TapAnywhere() { Do("tap at " + Anywhere()); }
    void GoBack() { Do("key Escape"); }
    void Wait() { Do("wait", OneOf({"0.1", "0.3", "0.5", "0.5", "1", "1", "2", "6"})); }
    void Resize() { Do("size", OneOf({"1920x1080", "1440x1080", "2400x1080", "800x600", "720x1280"})); }
    void SwitchServer() {
        Do("server", OneOf({"off", "on", "on", "on", "latency 0", "latency 0.3", "latency 1", "latency 2"}));
    }

    void Swipe() {
        const std::string from = SomeControl();
        Do("swipe " + from, Anywhere());
    }

    void TapTwice() {
        const std::string place = SomeControl();
        Do("tap at " + place);
        // The first tap may have minimised the app.
        if (!driver.IsMinimised()) Do("tap at " + place);
    }

    void TapBoth() {
        const std::string first = SomeControl();
        Do("tap both " + first, SomeControl());
    }

    void TapOverlapping() {
        Do("press", SomeControl() + " 0");
        // The first finger may have changed the screen, so the second aims at what is open now.
        LookAround();
        Do("press", SomeControl() + " 1");
        for (const char* finger : {"0", "1"}) {
            if (!driver.IsMinimised()) Do("release", finger);
        }
    }

    void Type() {
        // Without a selected field the text would go nowhere, so the whim becomes a tap.
        if (!InputField::Selected()) return Tap();
        Do("type", OneOf({"ann@example.org", "Secret123", "7", "1990", "Zoë 李 ก", "<b>%s{0}';--/../"}));
        if (Below(2)) Do("key", OneOf({"Return", "Tab", "Backspace"}));
    }

    void LookAway() {
        Do("pause");
        Do("wait", OneOf({"0", "5", "600"}));
        Do("resume");
    }

    void UpsetHeadband() {
        Do(OneOf({"headband off", "headband on", "headband on", "headband drop", "headband wear off",
                  "headband wear on", "headband battery 3", "bluetooth off", "bluetooth on", "bluetooth on"}));
    }

    /// Chance alone seldom gets into a game, and never through a level. Only the player of Tile Pairs can take over at
    /// any moment.
    void HeadForALevel() {
        Ref<Game> game = Scenes::Find<Game>();
        if (game && game->gameOngoing && !game->PauseMenu->IsShown() && Scenes::CurrentName() == "tilvane")
            return Do("play", OneOf({"0.3", "1"}));
        // A name that is not shown is passed over, so the way to a game can begin on whichever
        // page is open.
        for (const char* name : {"GuestButton", "SkipGuideButton", "TabGames"}) TapIfThere(name);
        if (Below(4) == 0) {
            for (const char* name : {"CategoryMemory", "Game1"}) TapIfThere(name);
        } else if (TapIfThere("Category" + OneOf({"Attention", "Spatial", "Decision", "Memory", "Multitask"}))) {
            // A card at the side comes into the middle at its first tap.
            for (int card = 0, taps = 0; card < 200 && taps < 6; ++card)
                taps += TapIfThere(fmt::format("Game{}", Below(GameCount()) + 1));
        }
        for (const char* name : {"CloseHelpButton", "PlayButton"}) TapIfThere(name);
    }

    bool TapIfThere(const std::string& name) {
        // The name has to be shown before Shown can be asked for its object.
        if (!driver.IsShown(name) || !driver.CanTap(driver.Shown(name))) return false;
        Do("tap", name);
        Do("wait 1");
        return true;
    }

    void Do(const std::string& step, const std::string& rest = "") {
        const std::string line = rest.empty() ? step : step + " " + rest;
        // The line is flushed before the step is performed, so after a failure the trail ends with
        // the step that led to it. The exchange empties the remark for the next line.
        trail << line << std::exchange(remark, {}) << std::endl;
        DriveStep::Perform(driver, line);
    }

    std::string SomeControl() {
        if (controls.empty()) return Anywhere();
        Ref<Object> control;
        // Draws up to six times, repeats included, and keeps the control with the fewest tries. A
        // path that is new to the map starts at zero and so beats those tried before.
        for (int look = 0; look < LOOKS; ++look) {
            Ref<Object> other = controls[Below(static_cast<int>(controls.size()))];
            if (!control || timesTried[other->Path()] < timesTried[control->Path()]) control = other;
        }
        ++timesTried[control->Path()];
        remark += " # " + control->Path();
        const Vec2 pixel = *Sight::TapPoint(control);
        // Steps count y from the top, Sight from the bottom: on a screen 1080 high, a pixel at 300
        // is written as 780.
        return fmt::format("{} {}", pixel.x, Screen::Size().y - pixel.y);
    }

    std::string Anywhere() {
        // Drawn in a statement of its own, because C++ leaves the order of arguments open and a
        // seed should give the same place with each compiler.
        const int x = Below(Screen::Width());
        return fmt::format("{} {}", x, Below(Screen::Height()));
    }

    std::string OneOf(std::initializer_list<const char*> words) {
        return words.begin()[Below(static_cast<int>(words.size()))];
    }

    // The count must be above zero, as it is the divisor.
    int Below(int count) { return static_cast<int>(chance() % count); }

    Driver& driver;
    std::mt19937 chance;
    std::vector<Ref<Object>> controls;
    std::map<std::string, int> timesTried;
    float lastFree = 0;
    std::ofstream trail;
    /// Names the controls that the next step aims at.
    std::string remark;
};

/// Two fingers come down in one frame and are lifted in the next.
const DriveStep tapBoth("tap both", "X Y X Y", [](Driver& driver, const StepWords& words) {
    // Both fingers are fed before the frame runs. Finger 0 reads words 0 and 1, finger 1 reads
    // words 2 and 3, and y is turned round to count from the bottom.
    for (auto feed : {Input::FeedPress, Input::FeedRelease}) {
        for (int finger : {0, 1})
            feed(finger, {words.Number(2 * finger), Screen::Size().y - words.Number(2 * finger + 1)});
        driver.RunFrames();
    }
});

const DriveStep wander("wander", "SECONDS",
                       [](Driver& driver, const StepWords& words) { Wanderer(driver).Wander(words.Number(0)); });

}  // namespace
