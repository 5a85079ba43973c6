/*
 * Checks the maths helpers at the edges where plain float arithmetic goes wrong, and that Chance
 * repeats itself from a seed.
 */
#include "engine/math/maths.h"

#include <gmock/gmock.h>

#include <cmath>
#include <set>

#include "engine/core/chance.h"

TEST(Maths, SlerpBlendsTheLengthAndSurvivesOppositeVectors) {
    // Halfway between lengths 2 and 4 is 3, and halfway through the right angle is 45 degrees, so
    // both parts are 3 / sqrt(2).
    Vec2 quarter = Slerp(Vec2{2, 0}, Vec2{0, 4}, 0.5f);
    EXPECT_NEAR(quarter.x, 3 / std::sqrt(2.0f), 1e-4f);
    EXPECT_NEAR(quarter.y, quarter.x, 1e-4f);

    Vec2 half = Slerp(Vec2{2, 0}, Vec2{-4, 0}, 0.5f);
    EXPECT_NEAR(half.x, 0, 1e-4f);
    // Opposite vectors do not say which way to turn, so either side is accepted.
    EXPECT_NEAR(std::abs(half.y), 3, 1e-4f);
}

TEST(Maths, MovesLandExactlyAndNeverOvershoot) {
    Vec2 place{0.1f, 0.7f};
    // The way is about 3.67 long, so the target is reached at step 37 and the remaining steps must
    // stay on it.
    for (int step = 0; step < 40; ++step) place = MoveTowards(place, {3.3f, -1.1f}, 0.1f);
    EXPECT_EQ(place, Vec2(3.3f, -1.1f));

    float value = 0;
    float velocity = 0;
    for (int frame = 0; frame < 90; ++frame) {
        float next = SmoothDamp(value, 10, velocity, 0.1f, 1.0f / 30, 7);
        EXPECT_LE(next - value, 7.01f / 30);
        EXPECT_LE(next, 10);
        value = next;
    }
    EXPECT_NEAR(value, 10, 1e-3f);
}

TEST(Maths, OddValuesGiveDefinedNumbers) {
    EXPECT_EQ(Ratio(0, 0), 0);
    EXPECT_EQ(Truncate(Ratio(700, 1000) * 100), 70);
    EXPECT_EQ(Truncate(-2.9f), -2);
    // Converting NaN or 1e20 to int directly is undefined in C++, so both need a fixed result.
    EXPECT_EQ(Truncate(NAN), 0);
    EXPECT_EQ(Truncate(1e20f), INT32_MAX);
    EXPECT_EQ(RoundToEven(2.5f), 2);
    EXPECT_EQ(Repeat(-90, 360), 270);
    EXPECT_EQ(PingPong(2.5f, 2), 1.5f);
}

TEST(Chance, LeavesOutTheUpperBoundAndRepeatsFromASeed) {
    auto draw = [] {
        Chance::Seed(5);
        std::vector<int> drawn;
        for (int i = 0; i < 200; ++i) drawn.push_back(Chance::Between(-1, 2));
        return drawn;
    };
    std::vector<int> drawn = draw();
    EXPECT_EQ(drawn, draw());
    EXPECT_THAT(std::set(drawn.begin(), drawn.end()), testing::ElementsAre(-1, 0, 1));
    EXPECT_EQ(Chance::Between(4, 4), 4);
    EXPECT_EQ(Chance::Below(0), 0);
}
