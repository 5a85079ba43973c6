/*
 * Plays the user's hands: feeds touches, text and keys to the engine and runs frames after each,
 * so that the app has reacted before the next one. Callers give places counted from the top of the
 * screen, and `Flipped` turns them into the engine's pixels at the last moment. The map `fingers`
 * holds where each finger is down: `Press` adds an entry, `Move` changes it and `Release` removes
 * it. New presses, text and held keys need an app that is in front, while moves and releases don't
 * check for it.
 */
#include <algorithm>

#include "engine/canvas/screen.h"
#include "engine/controls/input_field.h"
#include "engine/core/frame.h"
#include "engine/input/input.h"
#include "engine/input/latest_taps.h"
#include "engine/math/maths.h"
#include "tests/driver/driver.h"
#include "tests/driver/sight.h"

// Several objects may bear the name, so the first that a finger can reach is taken. If none can be
// reached, `Shown` supplies one whose obstacle explains the failure, or throws because there is
// none.
void Driver::Tap(std::string_view name) {
    std::vector<Ref<Object>> candidates = AllShown(name);
    auto open = std::ranges::find_if(candidates, [&](const auto& object) { return CanTap(object); });
    Tap(open != candidates.end() ? *open : Shown(name));
}

void Driver::Tap(Ref<Object> object) {
    std::optional<Vec2> pixel = Sight::TapPoint(object);
    if (!pixel) throw DriveFailure(object->Path() + " " + Sight::Obstacle(object));
    TapAt(Flipped(*pixel));
}

void Driver::TapAt(Vec2 place) {
    EnsureInFront();
    // Two taps that are both meant are further apart.
    while (LatestTaps::IsSecond(Flipped(place))) RunFrame();
    TapOnce(place);
    if (secondTapAfter == 0) return;
    Wait(secondTapAfter);
    TapOnce(place);
}

void Driver::TapOnce(Vec2 place) {
    std::vector<int> down;
    const auto press = [&](Vec2 at) {
        // The lowest free number is used, so a tap works while a script holds other fingers down:
        // with finger 0 down, it taps with finger 1.
        int finger = 0;
        while (fingers.contains(finger)) ++finger;
        Press(at, finger);
        down.push_back(finger);
    };
    press(place);
    if (secondFinger != Vec2()) press(place + secondFinger);
    // Each press has already run one frame, which counts towards the length of the tap. With two
    // fingers, two steps are taken off.
    Wait(tapSeconds - static_cast<float>(down.size()) * Clock::STEP);
    for (int finger : down) {
        // A finger that is no longer down after the wait is passed over, as `Release` would throw
        // for it.
        if (fingers.contains(finger)) Release(finger);
    }
}

void Driver::Press(Vec2 place, int finger) {
    EnsureInFront();
    if (!fingers.try_emplace(finger, place).second) throw DriveFailure("that finger is down already");
    if (beforePress) beforePress();
    Input::FeedPress(finger, Flipped(place));
    RunFrame();
}

void Driver::Move(Vec2 place, int finger) {
    if (!fingers.contains(finger)) throw DriveFailure("that finger is not down");
    fingers[finger] = place;
    Input::FeedMove(finger, Flipped(place));
    RunFrame();
}

void Driver::Release(int finger) {
    // The finger is lifted where it last moved to, and is free again before the frame runs.
    auto lifted = fingers.extract(finger);
    if (!lifted) throw DriveFailure("that finger is not down");
    Input::FeedRelease(finger, Flipped(lifted.mapped()));
    RunFrame();
}

void Driver::Swipe(Vec2 from, Vec2 to, float seconds) {
    // At least one frame, so that even a swipe of zero seconds arrives. The last share is exactly
    // 1, which puts the finger on `to`.
    int frames = std::max(1, RoundToEven(seconds * Clock::FRAMES_PER_SECOND));
    Press(from);
    for (int frame = 1; frame <= frames; ++frame)
        Move(Lerp(from, to, static_cast<float>(frame) / static_cast<float>(frames)));
    Release();
}

void Driver::Drag(Ref<Object> from, Ref<Object> to) {
    std::optional<Vec2> pixel = Sight::TapPoint(from);
    if (!pixel) throw DriveFailure(from->Path() + " " + Sight::Obstacle(from));
    // The start must be a point that a finger can reach, but the end is simply the middle of the
    // target, covered or not.
    Swipe(Flipped(*pixel), PlaceOf(to));
}

void Driver::Type(const std::string& text) {
    EnsureInFront();
    if (!InputField::Selected()) throw DriveFailure("no field is selected");
    Input::FeedText(text);
    RunFrame();
}

void Driver::PressKey(Key key) {
    HoldKey(key);
    ReleaseKey(key);
}

void Driver::HoldKey(Key key) {
    EnsureInFront();
    Input::FeedKeyDown(key);
    RunFrame();
}

void Driver::ReleaseKey(Key key) {
    // There is no check for a paused app, so a key held down before a pause can still be let go.
    Input::FeedKeyUp(key);
    RunFrames();
}

void Driver::EnsureInFront() {
    EnsureStarted();
    if (Frame::IsPaused()) throw DriveFailure(minimised ? "the app is minimised" : "the app is paused");
}

// Its own inverse, at an unchanged screen size: with a height of 600, 590 becomes 10 and 10
// becomes 590.
Vec2 Driver::Flipped(Vec2 point) { return {point.x, Screen::Size().y - point.y}; }
