#pragma once

#include <string>

#include "headband/bluetooth_le.h"

/// The plug-in's own log.
class ZRL_BluetoothLEHardwareInterface {
public:
    static void Log(const std::string& message) {
        if (BluetoothLE::blePlugin) BluetoothLE::blePlugin->Call("androidBluetoothLog", message);
    }
};
