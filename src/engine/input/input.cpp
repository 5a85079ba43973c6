/*
 * Turns fed events into a state that can be asked during a frame. The `Feed` methods only queue
 * them; `BeginFrame` drops what belonged to the last frame and applies the queue in order. An
 * entry that would hide an earlier change gives false and waits, with all behind it, for the next
 * frame. A press and a release that arrive together are thus seen in two frames.
 */
#include "engine/input/input.h"

#include <algorithm>
#include <array>
#include <deque>
#include <functional>
#include <utility>

#include "engine/input/latest_taps.h"
#include "engine/input/touch_router.h"

namespace {

struct KeyState {
    bool down = false;
    /// It went down or up in this frame.
    bool changed = false;
    // Lasts until the key is pressed afresh, so it hides the release and repeated strokes too.
    bool consumed = false;
};

/// Each entry applies one thing that was fed, or gives false if that has to wait for the next frame.
std::deque<std::function<bool()>> queue;

std::vector<Touch> touches;
bool multiTouch = true;
// Set at any time, but carried out when the next frame begins.
bool touchesCancelled = false;
Vec2 pointerPosition;
std::optional<Vec2> mousePosition;
Vec2 wheel;

// Indexed by the key's value, so `Key::Z` has to be the highest one.
std::array<KeyState, static_cast<size_t>(Key::Z) + 1> keys;
std::vector<Keystroke> keystrokes;
bool wantsText = false;
// Set by each request for text, even if text was wanted already, until `TakeTextRequest` fetches
// it.
bool wantsTextAnew = false;

KeyState& StateOf(Key key) { return keys[static_cast<size_t>(key)]; }

Touch* TouchOf(int finger) {
    auto found = std::ranges::find(touches, finger, &Touch::finger);
    return found == touches.end() ? nullptr : &*found;
}

// A finger's touch takes the mouse position away. The pointer follows the first touch only, so a
// second finger doesn't make it jump.
void NotePosition(int finger, Vec2 position) {
    mousePosition = finger == Touch::MOUSE ? std::optional(position) : std::nullopt;
    if (touches.empty() || touches.front().finger == finger) pointerPosition = position;
}

bool IsBusy(const Touch& touch) {
    return touch.phase == Touch::Phase::Began || (!touch.IsOver() && TouchRouter::IsBusy(touch.finger));
}

bool ApplyPress(int finger, Vec2 position) {
    // A second press of a finger that is still down is dropped. If its last touch is over, the
    // press waits until that one has been removed.
    if (const Touch* known = TouchOf(finger)) return !known->IsOver();
    if (!multiTouch && !touches.empty()) {
        // With single touch, a busy touch wins and the new press is dropped. Otherwise the old
        // touch is cancelled in this frame and the press waits for the next.
        if (std::ranges::any_of(touches, IsBusy)) return true;
        for (Touch& touch : touches) {
            if (!touch.IsOver()) touch.phase = Touch::Phase::Cancelled;
        }
        return false;
    }
    touches.push_back({.finger = finger, .position = position});
    NotePosition(finger, position);
    return true;
}

bool ApplyMove(int finger, Vec2 position, Touch::Phase phase) {
    Touch* touch = TouchOf(finger);
    // The beginning or the end of a touch has to be visible for a frame before anything else
    // happens to it.
    if (touch && (touch->phase == Touch::Phase::Began || touch->IsOver())) return false;
    if (touch && (position != touch->position || phase == Touch::Phase::Ended)) {
        // Adds up several moves in one frame: from 10 to 12 and on to 15 gives 2 + 3 = 5.
        touch->delta += position - std::exchange(touch->position, position);
        touch->phase = phase;
    }
    // Without a touch, only the mouse can move. Moves and releases of a finger whose press was
    // dropped have no effect.
    if (touch || finger == Touch::MOUSE) NotePosition(finger, position);
    return true;
}

bool ApplyKeyDown(Key key) {
    KeyState& state = StateOf(key);
    // The key came up in this frame, and pressing it now would hide that. While text is wanted
    // there is no waiting, since the list of keystrokes keeps each one.
    if (!state.down && state.changed && !wantsText) return false;
    // A repeat of a held key adds a keystroke but doesn't count as pressed again.
    if (!state.down) state = {.down = true, .changed = true};
    if (!state.consumed)
        keystrokes.push_back({.key = key, .shift = StateOf(Key::Shift).down, .control = StateOf(Key::Control).down});
    return true;
}

bool ApplyKeyUp(Key key) {
    KeyState& state = StateOf(key);
    // The key may have been forgotten by `CancelAll` in the meantime.
    if (!state.down) return true;
    if (state.changed && !wantsText) return false;
    state.down = false;
    state.changed = true;
    return true;
}

void ForgetLastFrame() {
    // Has to come before the phases are set, or touches that are over would come back to life.
    std::erase_if(touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : touches) {
        touch.phase = touchesCancelled ? Touch::Phase::Cancelled : Touch::Phase::Stationary;
        touch.delta = {};
    }
    touchesCancelled = false;
    wheel = {};
    for (KeyState& state : keys) state.changed = false;
    keystrokes.clear();
}

/// The last stroke may leave the field. What follows may be meant for another one, or for none, and so has to wait.
bool MayLeaveField() {
    if (!wantsText || keystrokes.empty()) return false;
    const Key last = keystrokes.back().key;
    return last == Key::Return || last == Key::Escape;
}

}  // namespace

const std::vector<Touch>& Input::Touches() { return touches; }

void Input::SetMultiTouch(bool on) { multiTouch = on; }

Vec2 Input::PointerPosition() { return pointerPosition; }

bool Input::PointerReleased() { return !touches.empty() && touches.front().phase == Touch::Phase::Ended; }

std::optional<Vec2> Input::MousePosition() { return mousePosition; }

Vec2 Input::Wheel() { return wheel; }

bool Input::KeyPressed(Key key) { return KeyHeld(key) && StateOf(key).changed; }

bool Input::KeyHeld(Key key) { return StateOf(key).down && !StateOf(key).consumed; }

bool Input::KeyReleased(Key key) {
    const KeyState& state = StateOf(key);
    return !state.down && state.changed && !state.consumed;
}

bool Input::FingerCameDown() {
    return std::ranges::any_of(touches, [](const Touch& touch) { return touch.phase == Touch::Phase::Began; });
}

bool Input::FingerPressed() {
    return std::ranges::any_of(touches, [](const Touch& touch) {
        return touch.phase == Touch::Phase::Began && !LatestTaps::IsSecond(touch.position);
    });
}

bool Input::AnyPressed() {
    return FingerPressed() ||
           std::ranges::any_of(keys, [](const KeyState& key) { return key.down && key.changed && !key.consumed; });
}

void Input::Consume(Key key) { StateOf(key).consumed = true; }

const std::vector<Keystroke>& Input::Keystrokes() { return keystrokes; }

bool Input::WantsText() { return wantsText; }

// Passing false also withdraws a request that hasn't been fetched.
void Input::SetWantsText(bool wanted) { wantsText = wantsTextAnew = wanted; }

void Input::FeedPress(int finger, Vec2 position) {
    queue.push_back([=] { return ApplyPress(finger, position); });
}

void Input::FeedMove(int finger, Vec2 position) {
    queue.push_back([=] { return ApplyMove(finger, position, Touch::Phase::Moved); });
}

void Input::FeedRelease(int finger, Vec2 position) {
    queue.push_back([=] { return ApplyMove(finger, position, Touch::Phase::Ended); });
}

void Input::FeedWheel(Vec2 notches) {
    queue.push_back([=] {
        wheel += notches;
        return true;
    });
}

void Input::FeedKeyDown(Key key) {
    queue.push_back([=] { return ApplyKeyDown(key); });
}

void Input::FeedKeyUp(Key key) {
    queue.push_back([=] { return ApplyKeyUp(key); });
}

void Input::FeedText(std::string text, TextSource source) {
    queue.push_back([stroke = Keystroke{.text = std::move(text), .source = source}] {
        keystrokes.push_back(stroke);
        return true;
    });
}

bool Input::TakeTextRequest() { return std::exchange(wantsTextAnew, false); }

void Input::BeginFrame() {
    // Comes first, because the queue's entries add to the new frame's deltas, wheel and
    // keystrokes.
    ForgetLastFrame();
    while (!queue.empty() && !MayLeaveField() && queue.front()()) queue.pop_front();
}

void Input::CancelTouches() { touchesCancelled = true; }

// Touches still get their cancelled phase in the next frame, whereas keys are forgotten at once
// and never show as released.
void Input::CancelAll() {
    CancelTouches();
    queue.clear();
    keys = {};
    mousePosition.reset();
}
