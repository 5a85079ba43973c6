/*
 * Lets two devices of one household take turns at playing, with and without the server, and checks
 * that no play is lost or doubled.
 */
#include <gtest/gtest.h>

#include "tests/records/devices/household.h"

namespace {

TEST(TwoDevicesTest, BothAndTheServerHoldEveryPlayOnce) {
    Household household;
    auto playOnline = [](Owner& owner) {
        owner.PlayLevel(4);
        owner.Linger(90);
    };
    auto playOffline = [&](Owner& owner) {
        household.Server().Stop();
        owner.PlayLevel(3);
        owner.PlayLevel(1);
    };
    // The turns cross midnight in UTC and in both zones.
    for (const auto& play : std::vector<std::function<void(Owner&)>>{playOnline, playOffline, playOnline}) {
        for (Household::Device device : {Household::Phone, Household::Tablet}) {
            household.Use(device, play);
            Household::LetHoursPass(5);
        }
    }
    household.Use(Household::Tablet, playOffline);

    household.ExpectEveryPlayEverywhere();
    // An online turn adds one play and an offline turn two: 2 x (1 + 2 + 1) + 2 = 10.
    EXPECT_EQ(household.PlayCount(), 10);
}

}  // namespace
