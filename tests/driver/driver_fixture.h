#pragma once

#include <gtest/gtest.h>

#include "tests/driver/driver.h"
#include "tests/support/temporary_data_folder.h"

/// A test of the whole app on an empty data folder, with the driver's calls as its own:
///
///     TEST_F(LoginTest, AGuestReachesTheMenu) {
///         Start("login");
///         Tap("GuestButton");
///         Play("until scene main \n expect fits");
///     }
///
/// At its end the app quits, and a fault in doing so fails the test.
class DriverFixture : public testing::Test, protected TemporaryDataFolder, public Driver {
protected:
    void TearDown() override {
        if (HasStarted()) Quit();
    }
};
