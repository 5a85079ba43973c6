#pragma once

#include "headband/bluetooth_le.h"
#include "tests/driver/driver.h"
#include "tests/support/temporary_data_folder.h"

/// An app on an empty data folder, one of several that a benchmark starts in its process.
struct BenchApp {
    BenchApp() {
        // The bridge is meant to live as long as the process, and still holds the plug-in of the app before this one.
        BluetoothLE::blePlugin = nullptr;
        BluetoothLE::btSetting = false;
        BluetoothLE::btStatus.clear();
        BluetoothLE::currentDevice.clear();
    }

    TemporaryDataFolder data;
    Driver driver;
};
