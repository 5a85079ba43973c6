/*
 * Feeds a FramePacer with made-up moments, so that no test has to wait, and checks the length it
 * gives to frames and when the next is due.
 */
#include "engine/platform/frame_pacer.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

TEST(FramePacerTest, JitterChangesNeitherTheFramesLengthNorTheBeat) {
    FramePacer pacer({});
    // Frames come 0, 5, 10 and 15 ms late in turn. Added up, that would be 215 ms, but the beat
    // may stray by less than 1 ms.
    for (int frame = 0; frame < 30; ++frame) EXPECT_EQ(pacer.Begin(pacer.Due() + frame % 4 * 5ms), Clock::STEP);
    EXPECT_LT(std::chrono::abs(pacer.Due().time_since_epoch() - 1s), 1ms);
}

TEST(FramePacerTest, OnASlowMachineFramesAreAsLongAsTheyTakeAndAppTimeKeepsUp) {
    for (const auto length : {34ms, 35ms, 40ms, 50ms, 66ms, 100ms}) {
        FramePacer pacer({});
        float appTime = 0;
        for (int frame = 0; frame < 600; ++frame) {
            const float step = pacer.Begin(FramePacer::Moment(frame * length));
            appTime += step;
            // The pacer has 30 frames to settle on the new length. Their steps still count towards
            // the app time.
            if (frame < 30) continue;
            ASSERT_NEAR(step, std::chrono::duration<float>(length).count(), 0.0001f);
        }
        // Between the first and the last of 600 frames lie 599 lengths, at 34 ms 20.366 s.
        EXPECT_NEAR(appTime, std::chrono::duration<float>(599 * length).count(), 2 * Clock::STEP);
        // Once it is quick again, the beat is back.
        for (int frame = 0; frame < 3; ++frame) EXPECT_EQ(pacer.Begin(pacer.Due()), Clock::STEP);
    }
}
