#include "engine/platform/frame_pacer.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

TEST(FramePacerTest, JitterChangesNeitherTheFramesLengthNorTheBeat) {
    FramePacer pacer({});
    for (int frame = 0; frame < 30; ++frame) EXPECT_EQ(pacer.Begin(pacer.Due() + frame % 4 * 5ms), Clock::STEP);
    EXPECT_LT(std::chrono::abs(pacer.Due().time_since_epoch() - 1s), 1ms);
}

TEST(FramePacerTest, OnASlowMachineAppTimeKeepsUpWithRealTime) {
    FramePacer pacer({});
    float appTime = 0;
    for (int frame = 0; frame <= 200; ++frame) appTime += pacer.Begin(FramePacer::Moment(frame * 50ms));
    EXPECT_NEAR(appTime, 10, 2 * Clock::STEP);
}
