#pragma once

#include "engine/core/component.h"

class Button;
class DeviceHandler;

/// Leads through the pages that add a headband: the overview, getting ready, the scan and the connection.
class AddDeviceHandler : public Component {
public:
    // Set in the scene
    Ref<DeviceHandler> devices;
    Ref<Object> page_1;
    Ref<Object> page_2;
    Ref<Object> page_3;
    Ref<Object> page_4;
    /// The scan starts at once; otherwise `connectionMethodScreen` asks how the headband is to be found.
    bool bypassQRScanning = true;
    Ref<Object> connectionMethodScreen;
    Ref<Button> bluetoothScanningButton;

    /// Hides the other three.
    void ShowPage(Ref<Object> page);
    /// Goes on to the scan, unless Bluetooth is off.
    void CheckBluetoothOn();
    /// Connects the headband of a row of the scan, and goes on to the last page.
    void Choose(Ref<Object> row);
    /// Connects the same headband again.
    void Retry();
    /// Leaves the last page once the headband is connected.
    void CheckConnected();
    /// Leaves the last page without the headband.
    void Cancel();

    void WhenHidden() override { ShowPage(page_1); }
};
