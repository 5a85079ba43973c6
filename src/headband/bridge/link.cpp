/*
 * Keeps the state of the link to the headband. An attempt passes through Connect and
 * BeginConnecting, which sets CONNECTING and starts a timeout; the plug-in's news or that timeout
 * then ends it. currentDevice is the headband last tried or reported, while currentConnectedDevice
 * is filled only when the plug-in reports a link. State is set before the screen is refreshed,
 * because the refresh reads it.
 */
#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/text/numbers.h"
#include "headband/bluetooth_le.h"
#include "headband/bridge/device_entry.h"
#include "headband/devices/device_handler.h"

namespace {

constexpr float CONNECT_TIMEOUT = 10;
constexpr float TIMEOUT_CHECK_STEP = 0.5f;

bool Accept(const std::string& entry) {
    if (DeviceEntry::IsWellFormed(entry)) return true;
    Log::Warning("The headband's plug-in named a device in a way that can't be read");
    return false;
}

}  // namespace

void BluetoothLE::SetBluetoothConnection(const std::string& tmp, Ref<Label> buttonstatus) {
    if (!btSetting) return;
    Connect(tmp);
    // Set between the two calls: Connect may still write to the old label while it drops a link,
    // and BeginConnecting then writes the new state to this one.
    tmpButton = buttonstatus;
    BeginConnecting(tmp);
    if (dHandler) dHandler->SearchNewList();
}

void BluetoothLE::SetBluetoothDevice(const std::string& tmp) {
    // News that comes during an attempt is ignored, so it can neither replace the attempt nor
    // restart its timeout.
    if (!btSetting || btStatus == CONNECTING || !Accept(tmp)) return;
    if (!IsConnected()) Connect(tmp);
    BeginConnecting(tmp);
    UpdateConnectedStatus();
}

void BluetoothLE::Connect(const std::string& entry) {
    // A headband that is still linked is let go before the next one is asked for.
    if (!currentConnectedDevice.empty()) UnsetBluetoothDevice(false);
    Call("connectBt", entry);
}

void BluetoothLE::BeginConnecting(const std::string& entry) {
    fullDeviceName = currentDevice = entry;
    // Set before the routine starts, whose loop runs only in this state.
    btStatus = CONNECTING;
    // An older watch would cut this attempt short: begun 8 seconds ago, it would give up after
    // about 2 more.
    checkConnectingTimeOutCoroutine.Stop();
    checkConnectingTimeOutCoroutine = StartRoutine(CheckForConnectingTimeOut());
    if (!dHandler) return;
    // An id left from another headband would otherwise end the wait in AwaitMcuId at once and be
    // noted under the wrong address.
    dHandler->gottenMCUID = false;
    ShowCandidate(entry);
    OfferToForget();
}

Routine BluetoothLE::CheckForConnectingTimeOut() {
    const float start = Clock::RealNow();
    while (btStatus == CONNECTING) {
        // Checked every half second, so an attempt is given up some 10 to 10.5 seconds after it
        // began. The new state then ends the loop after one last wait.
        if (Clock::RealNow() - start > CONNECT_TIMEOUT) {
            if (!currentConnectedDevice.empty()) UnsetBluetoothDevice(true);
            btStatus = NOT_CONNECTED;
            ResetConnectStatus();
        }
        co_await RealSeconds(TIMEOUT_CHECK_STEP);
    }
}

void BluetoothLE::SetBluetoothDeviceConnectStatus(const std::string& name) {
    if (!Accept(name)) return;
    // The state is noted before the check for a screen, so it is right even when there is none to
    // show it.
    fullDeviceName = currentDevice = currentConnectedDevice = name;
    btStatus = CONNECTED;
    // A headband that connects again is not listed twice.
    if (std::ranges::count(pairedDeviceList, name) == 0) pairedDeviceList.push_back(name);
    if (!dHandler) return;

    ShowDeviceName(DeviceEntry::Name(name));
    ShowCandidate(name);
    // A headband whose MCU id is known can be confirmed at once; for a new one AwaitMcuId shows
    // the button when the id has come.
    connectedButton->SetActive(dHandler->checkUUIDMAC(DeviceEntry::Address(name)));
    OnBattery(true);
    ShowRememberedDevices();
    dHandler->connectNewDevice(name);
}

void BluetoothLE::SetBluetoothDeviceNotConnectStatus(const std::string& name) {
    // The link is down whether or not the device's name can be read.
    fullDeviceName = currentDevice = Accept(name) ? name : "";
    btStatus = NOT_CONNECTED;
    ShowDeviceName(DeviceEntry::Name(currentDevice));
    NoteLinkDown();
    UpdateConnectedStatus();
}

void BluetoothLE::UnsetBluetoothDevice() {
    // Set first, since the other overload ends in a refresh that shows it.
    btStatus = NOT_CONNECTED;
    UnsetBluetoothDevice(false);
}

// Leaves btStatus to the caller; after Connect, for instance, BeginConnecting sets it.
void BluetoothLE::UnsetBluetoothDevice(bool /*forConnection*/) {
    Call("disconnectBt");
    NoteLinkDown();
}

void BluetoothLE::NoteLinkDown() {
    currentConnectedDevice.clear();
    OnBattery(false);
    OfferToForget();
}

void BluetoothLE::unpairOneDevice(const std::string& message) {
    Call("deletePreferences", message);
    fullDeviceName = currentConnectedDevice = currentDevice = "";
    if (!dHandler || currentDeviceTxt->text != DeviceEntry::Name(message)) return;
    btStatus = NOT_CONNECTED;
    OnBattery(false);
    ShowDeviceName("");
    ShowStatus();
}

void BluetoothLE::clearCurrentDevice() {
    if (dHandler && !fullDeviceName.empty()) dHandler->SelectButtonListForgetByName(fullDeviceName);
}

void BluetoothLE::bluetoothSwitchStatus(const std::string& stat) {
    btSetting = stat == "on";
    if (!btSetting) {
        if (stat != "off") Log::Warning("The state of Bluetooth can't be read, and is taken as off");
        btStatus = NOT_CONNECTED;
        if (!dHandler && !currentConnectedDevice.empty()) UnsetBluetoothDevice();
        ShowDeviceName("");
        NoteLinkDown();
    }
    // Set before ShowSwitch, which passes it on to the labels and the device screen.
    if (dHandler) b_toggle = btSetting;
    ShowSwitch();
}

void BluetoothLE::batteryLevelUpdate(const std::string& msg) {
    std::optional<int> level = Numbers::ParseInt(msg);
    // The last level that could be read stays in place.
    if (!level) return Log::Warning("The headband's battery level is no whole number");
    batteryLevel = *level;
    if (dHandler) dHandler->UpdateBatteryLevel(batteryLevel);
}
