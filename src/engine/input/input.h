#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/input/key.h"
#include "engine/input/touch.h"

/// Fingers, the mouse and the keyboard as they stand in this frame. Positions are pixels from the lower left corner.
///
/// What the window or the driver feeds is queued and handed out at a frame's start. A finger or a key changes at most
/// once a frame, so even the quickest tap is seen as a press in one frame and a release in the next. Only while a field
/// takes text may a key change more often, or quick typing would lag on a slow machine.
class Input {
public:
    /// In the order in which they came down. One that was lifted in this frame is still among them.
    static const std::vector<Touch>& Touches();
    static int TouchCount() { return static_cast<int>(Touches().size()); }
    /// While this is off, a finger that comes down beside another takes its place if that merely lies there, and is
    /// ignored if it drags something or is tapping. Every scene begins with it on.
    static void SetMultiTouch(bool on);

    /// The primary pointer is the oldest finger on the screen, or the mouse. It stays where it was last seen.
    static Vec2 PointerPosition();
    /// It was lifted in this frame, and not cancelled.
    static bool PointerReleased();
    /// Where the mouse is, pressed or not; no value while fingers are used instead.
    static std::optional<Vec2> MousePosition();
    /// Notches turned in this frame; y is positive away from the user, x to the right.
    static Vec2 Wheel();

    static bool KeyPressed(Key key);
    static bool KeyHeld(Key key);
    static bool KeyReleased(Key key);
    /// A finger came down in this frame, the primary one or another.
    static bool FingerCameDown();
    /// The same, and not for the second tap of two.
    static bool FingerPressed();
    /// The same, or a key came down.
    static bool AnyPressed();
    /// Marks the key's present press as handled: it is no longer pressed or held, and it will have no release.
    static void Consume(Key key);

    /// What was typed in this frame, in order.
    static const std::vector<Keystroke>& Keystrokes();
    /// Whether a field waits for text, so that the platform should offer its keyboard.
    static bool WantsText();
    /// Wanting it again lets an input method begin anew.
    static void SetWantsText(bool wanted);

    // For the window and the driver

    static void FeedPress(int finger, Vec2 position);
    /// The mouse moves with its button up too.
    static void FeedMove(int finger, Vec2 position);
    static void FeedRelease(int finger, Vec2 position);
    static void FeedWheel(Vec2 notches);
    /// Feeding a key that is already down repeats it.
    static void FeedKeyDown(Key key);
    static void FeedKeyUp(Key key);
    static void FeedText(std::string text, TextSource source = TextSource::Typed);
    /// Whether text has been wanted, or wanted again, since this was last asked.
    static bool TakeTextRequest();

    // For the frame

    static void BeginFrame();
    /// Every finger that is down ends as cancelled, and counts for nothing until it is lifted.
    static void CancelTouches();
    /// The same for keys too, and what is still queued is dropped.
    static void CancelAll();
};
