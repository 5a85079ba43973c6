#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "app/app_options.h"
#include "engine/core/object.h"
#include "engine/input/key.h"
#include "tests/driver/drive_step.h"
#include "tests/driver/post_counter.h"

class App;

/// Plays the app as a person would, without a display and as fast as the machine allows. App time is stepped by hand,
/// and requests and workers are waited for at each frame's end. Whatever goes wrong, a fault in the app too, throws a
/// `DriveFailure`.
///
/// The app starts with the first call that needs it, so preferences, files, the size and the language can be set
/// before. An object is named by its name or by the end of its path ("PausePanel/QuitButton"). Places are pixels from
/// the top left corner, as in a picture of the screen.
class Driver {
public:
    /// Seconds of app time that a wait for something lasts at most.
    static constexpr float PATIENCE = 60;
    static constexpr float SWIPE_TIME = 0.3f;

    /// Uses the data folder that is set.
    Driver();
    /// Quits the app.
    ~Driver();

    /// What the app will be started with.
    AppOptions& Options() { return options; }
    uint32_t seed = 1;
    std::string pictureFolder = ".";
    /// Real seconds after which a request that gets no answer no longer holds app time back.
    float longestRequest = 10;
    /// Whether the server keeps the request from that local port waiting on purpose, so that it holds no app time back.
    std::function<bool(int port)> isHeld;
    /// Seconds for which a finger that taps is down; a frame at least.
    float tapSeconds = 0;
    /// How far from a finger that taps another comes down with it, as of a hand that holds two together; 0 for none.
    Vec2 secondFinger;
    /// Seconds after which each tap is made once more, as by people who double-click; 0 for those who don't.
    float secondTapAfter = 0;
    /// Is called as a finger is about to come down.
    std::function<void()> beforePress;

    /// Performs steps, one a line; "# " begins a comment. With a `kill` among them the app must not have started yet.
    void Play(std::string_view lines);

    // The app's life

    /// Starts the app, in its first scene unless one is named, and runs the first frame.
    void Start(std::string_view scene = {});
    bool HasStarted() const { return app != nullptr; }
    /// Starts the app in that scene, or changes to it.
    void OpenScene(std::string_view scene);
    /// Runs `life` in a process of its own, which then dies without warning: only its files are left, and the wall
    /// clock goes on from there. The app must not have started in this process yet.
    void LiveUntilKilled(const std::function<void()>& life);
    /// Ends the app in good order, and fails on a fault in doing so.
    void Quit();
    void Pause();
    /// Also brings back an app that has minimised itself.
    void Resume();
    /// The server inside the app. Fails when the app talks to another.
    LocalServer& OwnServer();
    /// How often it has accepted each play, by the play's completion time.
    std::map<std::string, int> Posts() const { return postCounter.Posts(); }
    PostCounter& OwnPostCounter() { return postCounter; }
    /// The app has asked to be minimised. It is paused until `Resume`.
    bool IsMinimised() const { return minimised; }
    void SetSize(int width, int height);
    /// The system's language, as a locale: "de", "zh_TW". Only before the start.
    void SetSystemLanguage(const std::string& locale);
    /// Whether a new user is met by the first-run guides. At first not, so that a drive finds the menu uncovered.
    static void SetGuides(bool on);

    // Time

    void RunFrames(int count = 1);
    void Wait(float seconds);
    /// `what` names the condition in the failure.
    void WaitUntil(const std::function<bool()>& condition, std::string_view what, float seconds = PATIENCE);
    void UntilScene(std::string_view scene, float seconds = PATIENCE);
    void UntilShown(std::string_view name, float seconds = PATIENCE);
    void UntilHidden(std::string_view name, float seconds = PATIENCE);
    void UntilText(std::string_view text, float seconds = PATIENCE);

    // Fingers and keys. Each call runs the frames in which the app sees it.

    /// Fails when the object is not shown, takes no touches or is covered.
    void Tap(std::string_view name);
    void Tap(Ref<Object> object);
    /// Waits until it is no second tap of two.
    void TapAt(Vec2 place);
    void Press(Vec2 place, int finger = 0);
    void Move(Vec2 place, int finger = 0);
    void Release(int finger = 0);
    void Swipe(Vec2 from, Vec2 to, float seconds = SWIPE_TIME);
    /// From where a finger reaches the one to the middle of the other.
    void Drag(Ref<Object> from, Ref<Object> to);
    /// Fails when no field is selected.
    void Type(const std::string& text);
    void PressKey(Key key);
    void HoldKey(Key key);
    void ReleaseKey(Key key);

    // Looking

    /// The shown object of that name; of several, the top-most. Fails when there is none.
    Ref<Object> Shown(std::string_view name);
    /// It is active in the scene, and no opacity group has faded it out.
    bool IsShown(std::string_view name);
    /// Whether a label that can be seen contains the text, mark-up aside.
    bool ShowsText(std::string_view text);
    /// Whether a finger could reach it now.
    bool CanTap(Ref<Object> object);
    /// The middle of an object.
    Vec2 PlaceOf(Ref<Object> object);
    /// What can be tapped now, with its place, one a line.
    std::string List();
    /// Draws the screen into a PNG file in the picture folder.
    void Shot(const std::string& file);

    void ExpectScene(std::string_view scene);
    void ExpectShown(std::string_view name);
    void ExpectHidden(std::string_view name);
    void ExpectText(std::string_view text);
    /// Fails where the text of a label that can be seen overflows its rectangle.
    void ExpectFits();

private:
    void TapOnce(Vec2 place);
    void EnsureStarted();
    void EnsureInFront();
    void RunFrame();
    void FailOnFault();
    /// The top-most first.
    std::vector<Ref<Object>> AllShown(std::string_view name);
    /// Between a place and a pixel of the engine, whose y runs up.
    static Vec2 Flipped(Vec2 point);

    AppOptions options;
    PostCounter postCounter;
    std::unique_ptr<App> app;
    std::string systemLocale = "en_US";
    int faultsSeen;
    bool minimised = false;
    /// Where each finger on the screen is.
    std::map<int, Vec2> fingers;
};
