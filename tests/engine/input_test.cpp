/*
 * Feeds raw pointer and key events into Input, runs frames and checks what game code would then
 * read. Each test feeds first, calls RunFrames, and only then asks. The cases cover events that
 * come faster than frames, multi-touch switched off, a consumed key and a pause.
 */
#include "engine/input/input.h"

#include "engine/core/frame.h"
#include "tests/support/engine_fixture.h"

using InputTest = EngineFixture;

TEST_F(InputTest, TwoTapsWithinOneFrameAreBothSeen) {
    // Both taps are fed before a frame runs. Each then takes two frames, one for its press and one
    // for its release, so four frames replay them in order.
    for (float x : {10.0f, 210.0f}) {
        Input::FeedPress(Touch::MOUSE, {x, 5});
        Input::FeedRelease(Touch::MOUSE, {x, 5});
    }
    for (float x : {10.0f, 210.0f}) {
        RunFrames();
        EXPECT_TRUE(Input::FingerPressed() && Input::AnyPressed());
        EXPECT_EQ(Input::PointerPosition().x, x);
        RunFrames();
        EXPECT_TRUE(Input::PointerReleased() && !Input::AnyPressed());
    }
    // With nothing left to replay, the touch is gone but the pointer keeps its last position.
    RunFrames();
    EXPECT_EQ(Input::TouchCount(), 0);
    EXPECT_EQ(Input::PointerPosition().x, 210);
}

TEST_F(InputTest, WithoutMultiTouchAFingerThatMerelyLiesThereGivesWayToTheNext) {
    Input::SetMultiTouch(false);
    Input::FeedPress(1, {10, 10});
    RunFrames();
    Input::FeedPress(2, {90, 90});
    RunFrames(2);
    EXPECT_EQ(Input::TouchCount(), 1);
    EXPECT_EQ(Input::PointerPosition(), Vec2(90, 90));
    EXPECT_TRUE(Input::FingerPressed());

    // Finger 1 has already given way, so its late events must not move or end finger 2.
    Input::FeedMove(1, {20, 20});
    Input::FeedRelease(1, {20, 20});
    RunFrames();
    EXPECT_EQ(Input::PointerPosition(), Vec2(90, 90));
    Input::FeedRelease(2, {90, 90});
    RunFrames(2);
    EXPECT_EQ(Input::TouchCount(), 0);
    Input::SetMultiTouch(true);
}

TEST_F(InputTest, AConsumedPressHasNoRepeatAndNoReleaseButTheNextOneCounts) {
    Input::FeedKeyDown(Key::Escape);
    RunFrames();
    ASSERT_TRUE(Input::KeyPressed(Key::Escape));
    Input::Consume(Key::Escape);

    Input::FeedKeyDown(Key::Escape);
    RunFrames();
    EXPECT_FALSE(Input::KeyHeld(Key::Escape));
    EXPECT_TRUE(Input::Keystrokes().empty());

    // The first key-up belongs to the consumed press and reports no release. The second ends a
    // press that was seen, so it does. The key-down fed with each key-up shows one frame later.
    for (int i = 0; i < 2; ++i) {
        Input::FeedKeyUp(Key::Escape);
        Input::FeedKeyDown(Key::Escape);
        RunFrames();
        EXPECT_EQ(Input::KeyReleased(Key::Escape), i == 1);
        RunFrames();
        EXPECT_TRUE(Input::KeyPressed(Key::Escape));
    }
}

TEST_F(InputTest, APauseLeavesNoFingerOrKeyDown) {
    Input::FeedPress(0, {10, 10});
    Input::FeedKeyDown(Key::Space);
    RunFrames();
    Frame::SetPaused(true);
    Input::FeedPress(1, {20, 20});
    Frame::SetPaused(false);
    Input::FeedKeyUp(Key::Space);
    RunFrames();

    ASSERT_EQ(Input::TouchCount(), 1);
    EXPECT_EQ(Input::Touches()[0].phase, Touch::Phase::Cancelled);
    EXPECT_FALSE(Input::PointerReleased() || Input::KeyHeld(Key::Space) || Input::KeyReleased(Key::Space));
}
