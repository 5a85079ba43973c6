/*
 * Tests how the clock turns real time into scaled time and wall time.
 */
#include "engine/core/clock.h"

#include <gtest/gtest.h>

TEST(Clock, ScalesAFrameAndCapsAStall) {
    struct Case {
        float scale, real, scaled;
    };
    // A stall of 3 seconds counts as 0.1, and a scale of 9 as 5. The cap comes before the scale,
    // since 5 steps exceed 0.1.
    for (Case c : {Case{1, Clock::STEP, Clock::STEP}, Case{0, Clock::STEP, 0}, Case{1, 3, 0.1f},
                   Case{5, Clock::STEP, 5 * Clock::STEP}, Case{9, Clock::STEP, 5 * Clock::STEP}}) {
        Clock::SetTimeScale(c.scale);
        Clock::Advance(c.real);
        EXPECT_FLOAT_EQ(Clock::FrameTime(), c.scaled) << "at scale " << c.scale;
        EXPECT_FLOAT_EQ(Clock::RealFrameTime(), c.real);
    }
}

TEST(Clock, ASetWallClockMovesWithUnscaledTime) {
    Clock::Advance(7);
    Clock::SetWallTime(1'000'000);
    Clock::SetTimeScale(0);
    // 45 steps of a thirtieth are 1500 milliseconds.
    for (int frame = 0; frame < 45; ++frame) Clock::Advance(Clock::STEP);
    EXPECT_EQ(Clock::WallTime(), 1'001'500);
}
