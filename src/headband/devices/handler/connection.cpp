/*
 * Connects, identifies and forgets headbands for the device screen. A chosen row goes to the
 * bridge; when the link is up, the bridge calls connectNewDevice, and AwaitMcuId waits until
 * newPulvexBandConnected has left an id. The id is noted under the headband's address, and the
 * names shown from then on can carry its end.
 */
#include <algorithm>
#include <utility>

#include "engine/canvas/label.h"
#include "headband/bluetooth_le.h"
#include "headband/bridge/device_entry.h"
#include "headband/devices/device_handler.h"
#include "headband/devices/device_row.h"
#include "server/profile.h"
#include "shell/popups/basic_pop_up_handler.h"

namespace {

constexpr float MCU_ID_CHECK_STEP = 0.1f;
constexpr const char* PRODUCT_NAME = "Tarvel PulvexBand";

}  // namespace

void DeviceHandler::ConnectToBluetooth(Ref<Object> tmpObj) {
    if (BluetoothLE::btStatus == BluetoothLE::NOT_CONNECTED) SelectButtonList(tmpObj);
}

bool DeviceHandler::SelectButtonList(Ref<Object> tmpObj) {
    // Only a running attempt turns the choice down. A connected headband may be replaced, since
    // the bridge drops its link first.
    if (BluetoothLE::btStatus != BluetoothLE::NOT_CONNECTED && !BluetoothLE::IsConnected()) return false;
    Ref<BluetoothLE> bridge = BluetoothLE::instance;
    Ref<DeviceRow> row = tmpObj->Get<DeviceRow>();
    // A copy, since connecting rewrites the rows.
    const std::string entry = row->entry;
    // A scanned row may outlast its headband's place in the scan list, and is then refused. A
    // remembered row is tried even if the scan has not found it.
    if (std::ranges::count(createdButton, row) > 0 && std::ranges::count(bridge->GetDeviceList(false), entry) == 0) {
        BasicPopUpHandler::instance->DisplayMessageKeyOKPopUp("Device_CannotConnect");
        return false;
    }
    bridge->SetBluetoothConnection(entry, row->status);
    return true;
}

void DeviceHandler::connectNewDevice(const std::string& deviceName) {
    // An earlier wait would note this headband's id under another address.
    StopRoutines<&DeviceHandler::AwaitMcuId>();
    StartRoutine(AwaitMcuId(DeviceEntry::Address(deviceName)));
}

void DeviceHandler::newPulvexBandConnected(const std::string& mcuID) {
    // Only leaves the id; AwaitMcuId picks it up at its next check, a tenth of a second later at
    // most, give or take a frame.
    gottenMCUID = true;
    gottenMCUIDString = mcuID;
}

// The address is taken by value, because the routine outlives the call that started it.
Routine DeviceHandler::AwaitMcuId(std::string address) {
    while (!gottenMCUID) co_await Seconds(MCU_ID_CHECK_STEP);
    // Cleared so that the id is used for one headband only.
    gottenMCUID = false;
    const std::string id = std::exchange(gottenMCUIDString, "");
    // Comes before the check of the link, so the id is noted even if the headband has gone again.
    if (Profile::instance) Profile::instance->writeUUID(address, id, previousMCUIDs);

    Ref<BluetoothLE> bridge = BluetoothLE::instance;
    // The link may have dropped since the id came.
    if (bridge->currentConnectedDevice.empty()) co_return;
    BluetoothLE::btStatus = BluetoothLE::CONNECTED;
    bridge->addDeviceCurrentTxt->text = std::string(PRODUCT_NAME) + " " + DeviceEntry::ShortId(id);
    bridge->connectedButton->Show();
    // The rows are rebuilt after the id is noted, so that they can show it.
    bridge->ShowRememberedDevices();
    page_4_OkayButton->Show();
}

std::string DeviceHandler::returnMCUID(const std::string& uuidmac) const {
    // The fixed text stands for an unknown address; NameWithId checks first and so never shows it.
    return checkUUIDMAC(uuidmac) ? previousMCUIDs.at(uuidmac) : "No such key";
}

std::string DeviceHandler::NameWithId(const std::string& entry) const {
    const std::string address = DeviceEntry::Address(entry);
    // For a known headband with the id "0011AABBCCDD" the name is followed by " AABBCCDD".
    return DeviceEntry::Name(entry) + (checkUUIDMAC(address) ? " " + DeviceEntry::ShortId(returnMCUID(address)) : "");
}

void DeviceHandler::Forget(const std::string& entry) {
    BluetoothLE::instance->ResetConnectStatus();
    BluetoothLE::instance->unpairOneDevice(entry);
}

void DeviceHandler::SelectButtonListForget(Ref<Object> tmpObj) {
    for (const Ref<DeviceRow>& row : connectedBeforeButton) {
        // An object that belongs to no remembered row forgets nothing.
        if (row->object == tmpObj) Forget(row->entry);
    }
}

// Takes a copy, because clearCurrentDevice passes the bridge's fullDeviceName, which is emptied
// while the headband is being forgotten.
void DeviceHandler::SelectButtonListForgetByName(std::string name) {
    if (!IsRemembered(name)) return;
    Forget(name);
    BluetoothLE::instance->ShowRememberedDevices();
    CreateButtonList(BluetoothLE::instance->GetDeviceList(true), true);
}

void DeviceHandler::forgetAllDevices() {
    for (const std::string& entry : BluetoothLE::instance->pairedDeviceList) Forget(entry);
}
