/*
 * Turns canvas places into pixels, feeds them to the input as fingers, and keys and text likewise,
 * then runs frames so that the controls react before the call returns.
 */
#include "tests/support/touch_fixture.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/screen.h"
#include "engine/input/input.h"
#include "engine/input/latest_taps.h"

TouchFixture::TouchFixture() : canvas(AddCanvas(scene)) {}

// At 2 pixels a unit on a screen of 800 by 600, the place (10, 20) is the pixel (420, 340).
Vec2 TouchFixture::PixelOf(Vec2 place) { return Screen::Size() / 2.0f + place * Canvas::PixelsPerUnit(); }

void TouchFixture::Press(Vec2 place, int finger) {
    Input::FeedPress(finger, PixelOf(place));
    RunFrames();
}

void TouchFixture::Move(Vec2 place, int finger) {
    Input::FeedMove(finger, PixelOf(place));
    RunFrames();
}

void TouchFixture::Release(Vec2 place, int finger) {
    Input::FeedRelease(finger, PixelOf(place));
    RunFrames();
}

void TouchFixture::Tap(Vec2 place) {
    while (LatestTaps::IsSecond(PixelOf(place))) RunFrames();
    Press(place);
    Release(place);
}

void TouchFixture::Strike(Key key) {
    // Both go in before a frame runs, unlike a tap's press and release.
    Input::FeedKeyDown(key);
    Input::FeedKeyUp(key);
    RunFrames(2);
}

void TouchFixture::Type(std::string text) {
    Input::FeedText(std::move(text));
    RunFrames();
}
