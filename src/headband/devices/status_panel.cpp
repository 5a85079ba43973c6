/*
 * Sends "true" or "false" as the panel opens or closes, if there is a BluetoothLE, and in each
 * frame in which the link is NOT_CONNECTED shows the hint and sets colour code "0" again.
 */
#include "headband/devices/status_panel.h"

#include "engine/canvas/label.h"
#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"
#include "shell/localization/localized.h"

void StatusPanel::WhenShown() {
    SetOpen(true);
    EveryFrame();
}

void StatusPanel::SetOpen(bool open) {
    statusPanel = open;
    if (BluetoothLE::instance) BluetoothLE::instance->sendCommand(open ? "true" : "false");
}

void StatusPanel::EveryFrame() {
    const bool absent = BluetoothLE::btStatus == BluetoothLE::NOT_CONNECTED;
    if (absent && EEGHandler::instance) EEGHandler::instance->EEG_ChangeColorCode("0");
    channelsStatus->text = absent ? Localized("Status_Text_2") : "";
}
