/*
 * Checks the range mapping and the standard deviation of ExtensionMethods.
 */
#include "gameframework/helpers/extension_methods.h"

#include <gtest/gtest.h>

#include <vector>

TEST(ExtensionMethodsTest, FitStaysInsideARangeThatRunsEitherWay) {
    // 2 is a fifth of the way from 0 to 10, hence 100 - 20 = 80.
    EXPECT_EQ(ExtensionMethods::Fit(2, 0, 10, 100, 0), 80);
    EXPECT_EQ(ExtensionMethods::Fit(20, 0, 10, 100, 0), 0);
    EXPECT_EQ(ExtensionMethods::Fit(-5, 0, 10, 0, 1), 0);
}

TEST(ExtensionMethodsTest, StdDevIsThatOfThePopulation) {
    // The squared deviations from 3 are 1 and 1; dividing by the count gives 1.
    EXPECT_EQ(ExtensionMethods::StdDev(std::vector<float>{2, 4}), 1);
    EXPECT_EQ(ExtensionMethods::StdDev(std::vector<float>{7}), 0);
    EXPECT_EQ(ExtensionMethods::StdDev({}), 0);
}
