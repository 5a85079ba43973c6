/*
 * Runs the simulated headband signal second by second and checks its limits, its continuity and
 * its spectrum. One SimulatedRhythms object lives through each test, because every second has to
 * carry on from the one before.
 */
#include "standins/headband/simulated_rhythms.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <set>
#include <span>

namespace {

// Channels lie one after another in four equal parts: of 1024 values, channel 2 has those from 512
// to 767.
std::span<const float> ChannelOf(const std::vector<float>& values, int channel) {
    return std::span(values).subspan(channel * values.size() / 4, values.size() / 4);
}

// The projection compares sizes but max returns the signed value, hence the outer abs: 2, -5, 3
// gives 5. The values must not be empty.
float LargestOf(std::span<const float> values) { return std::abs(std::ranges::max(values, {}, fabsf)); }

TEST(SimulatedRhythmsTest, TheSignalRunsOnNeverRepeatsAndLeavesItsRangeOnlyForBlinks) {
    SimulatedWearer wearer;
    SimulatedRhythms rhythms;
    std::set<std::vector<float>> traces;
    int secondsWithABlink = 0;
    float lastOfWave = 0;
    for (int i = 0; i < 120; ++i) {
        const auto second = rhythms.NextSecond(wearer, {100, 1, 1, 1}, 4);
        for (int channel = 0; channel < 4; ++channel) {
            const auto samples = ChannelOf(second.samples, channel);
            EXPECT_TRUE(traces.emplace(samples.begin(), samples.end()).second);
            // Only channels 0 and 1 may reach 100, which is how a blink is counted below.
            EXPECT_TRUE(channel < 2 || LargestOf(samples) < 100);
        }
        secondsWithABlink += LargestOf(ChannelOf(second.samples, 0)) >= 100;
        EXPECT_LT(LargestOf(second.wave), 3);
        EXPECT_NEAR(second.wave.front(), lastOfWave, 0.9f);
        lastOfWave = ChannelOf(second.wave, 0).back();
    }
    EXPECT_THAT(secondsWithABlink, testing::AllOf(testing::Ge(14), testing::Le(35)));
}

TEST(SimulatedRhythmsTest, OnlyTheAlphaPeakOfARelaxedWearerStandsOut) {
    SimulatedWearer wearer;
    SimulatedRhythms rhythms;
    for (float relaxation : {0.0f, 0.69f, 0.7f, 1.0f}) {
        for (int i = 0; i < 20; ++i) {
            const auto spectrum = rhythms.NextSecond(wearer, {100, relaxation, 1, 1}, 3).spectrum;
            for (size_t line = 0; line < spectrum.size(); ++line) {
                const bool isAlphaInContact = line % 100 == 9 && line < 300;
                ASSERT_EQ(spectrum[line] > 0.8f, isAlphaInContact && relaxation >= 0.7f) << line;
                ASSERT_LE(spectrum[line], 1.2f);
            }
        }
    }
}

}  // namespace
