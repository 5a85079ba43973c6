/*
 * Moves between the four pages for adding a headband, one of which is shown at a time. The steps
 * act through the bridge's static state and `BluetoothLE::instance`; choosing a row is left to
 * DeviceHandler, and the page changes only if that attempt really starts.
 */
#include "headband/devices/add_device_handler.h"

#include "engine/controls/button.h"
#include "headband/bluetooth_le.h"
#include "headband/devices/device_handler.h"
#include "shell/popups/main_pop_up_handler.h"

void AddDeviceHandler::ShowPage(Ref<Object> page) {
    for (const Ref<Object>& other : {page_1, page_2, page_3, page_4}) {
        if (other != page) other->Hide();
    }
    page->Show();
}

void AddDeviceHandler::CheckBluetoothOn() {
    if (!BluetoothLE::b_toggle) return MainPopUpHandler::Request(&MainPopUpHandler::DisplayErrorBluetooth);
    devices->SwitchProximityScanning(false);
    ShowPage(page_3);
    if (bypassQRScanning) {
        bluetoothScanningButton->Click();
    } else {
        connectionMethodScreen->Show();
    }
}

void AddDeviceHandler::Choose(Ref<Object> row) {
    if (devices->SelectButtonList(row)) ShowPage(page_4);
}

void AddDeviceHandler::Retry() {
    if (!BluetoothLE::b_toggle || BluetoothLE::currentDevice.empty()) return CheckBluetoothOn();
    // A copy is passed, because the bridge overwrites currentDevice while it still reads its
    // argument.
    BluetoothLE::instance->SetBluetoothDevice(std::string(BluetoothLE::currentDevice));
}

void AddDeviceHandler::CheckConnected() {
    if (!BluetoothLE::IsConnected()) return;
    BluetoothLE::instance->ResetConnectStatus();
    ShowPage(page_1);
}

void AddDeviceHandler::Cancel() {
    BluetoothLE::instance->UnsetBluetoothDevice();
    // Disconnecting leaves fullDeviceName in place, which is what this call needs to find the
    // headband to forget.
    BluetoothLE::instance->clearCurrentDevice();
    ShowPage(page_1);
}
