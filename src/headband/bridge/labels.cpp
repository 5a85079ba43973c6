/*
 * Writes the bridge's state to the labels and buttons of the device screen. The other refreshes
 * build on ShowStatus: a changed device goes through UpdateConnectedStatus, and a lost or new link
 * through OfferToForget and ResetConnectStatus. They read btStatus, so callers set it first.
 */
#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "headband/bluetooth_le.h"
#include "headband/devices/device_handler.h"
#include "headband/devices/device_row.h"
#include "shell/kit/texts.h"

void BluetoothLE::ShowStatus() {
    if (!dHandler) return;
    const std::string status = btStatus.empty() ? NOT_CONNECTED : btStatus;
    for (Ref<Label> label : {BTStatus, connectTxt, tmpButton}) {
        if (label) DeviceRow::WriteStatus(label, status);
    }
    retryButton->SetActive(status == NOT_CONNECTED);
    // With b_toggle off the list is empty, so no headband counts as found by the scan.
    dHandler->UpdateColorButton(b_toggle ? GetDeviceList(false) : DeviceHandler::Entries());
}

void BluetoothLE::UpdateConnectedStatus() {
    if (!dHandler) return;
    // The earlier row's label is reset before tmpButton moves on, or two rows could show a live
    // state.
    if (tmpButton) DeviceRow::WriteStatus(tmpButton, NOT_CONNECTED);
    tmpButton = dHandler->ConnectedButtonStatus(currentDevice);
    ShowStatus();
}

void BluetoothLE::ShowRememberedDevices() {
    // The rows are built first, because the status label is then looked up among them.
    dHandler->CreateConnectBeforeButtonList(pairedDeviceList);
    UpdateConnectedStatus();
}

void BluetoothLE::ResetConnectStatus() {
    if (!dHandler) return;
    connectedButton->Hide();
    dHandler->page_4_OkayButton->Hide();
    ShowStatus();
}

void BluetoothLE::OfferToForget() {
    // Either button may be none.
    for (Ref<Object> button : {PG_3_ForgetButton, PG_4_ForgetButton}) {
        if (button) button->Show();
    }
    ResetConnectStatus();
}

void BluetoothLE::ShowDeviceName(const std::string& name) {
    if (dHandler) currentDeviceTxt->text = addDeviceCurrentTxt->text = name;
}

void BluetoothLE::ShowCandidate(const std::string& entry) { addDeviceCurrentTxt->text = dHandler->NameWithId(entry); }

void BluetoothLE::OnBattery(bool b_on) {
    if (!dHandler) return;
    batteryObject->SetActive(b_on);
    dotObject->SetActive(!b_on);
}

void BluetoothLE::ShowSwitch() {
    if (!dHandler) return;
    Localize(bluetoothToggle, b_toggle ? "Device_On" : "Device_Off");
    Localize(searchTxt, b_toggle ? "Common_Next" : "Device_Searching");
    BluetoothToggle(b_toggle);
    dHandler->ToggleBluetooth(b_toggle);
}

void BluetoothLE::BluetoothToggle(bool t_on) {
    addDevice->interactable = t_on;
    noDeviceTxt->SetActive(!t_on);
}
