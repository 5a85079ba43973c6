#include <gtest/gtest.h>

#include "engine/core/chance.h"

namespace {

/// Lets every test draw the same in every run, so that one which fails fails again.
class SameChance : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { Chance::Seed(1); }
};

[[maybe_unused]] const bool SAME_CHANCE = (testing::UnitTest::GetInstance()->listeners().Append(new SameChance), true);

}  // namespace
