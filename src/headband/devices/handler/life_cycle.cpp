/*
 * Ties the device screen to the services around it and shows the switch, the link and the battery.
 * The bridge calls JoinServices when it starts and ToggleBluetooth when the switch changes;
 * opening and closing the screen starts and stops the EEG handler. The link has no event here, so
 * ShowConnection polls the bridge's static state.
 */
#include <algorithm>

#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "headband/bluetooth_le.h"
#include "headband/devices/device_handler.h"
#include "headband/eeg_handler.h"
#include "server/profile.h"
#include "shell/colors/set_image_color.h"
#include "shell/kit/texts.h"

namespace {

constexpr float INDICATOR_STEP = 0.5f;
constexpr int PERCENT_PER_BAR = 25;

}  // namespace

void DeviceHandler::JoinServices() {
    if (auto profile = Profile::instance) {
        profile->grabDeviceHandler = this;
        profile->readBlueToothLocalFile(previousMCUIDs);
    }
    if (auto eeg = EEGHandler::instance) {
        // Cleared before this screen is added, since JoinServices runs at every start of a bridge
        // and the calls would otherwise pile up or reach an earlier screen.
        eeg->mcuIDDonePassIn.Clear();
        eeg->mcuIDDonePassIn += {this, &DeviceHandler::newPulvexBandConnected};
        eeg->mcuIDDoneCallBack.Clear();
        eeg->mcuIDDoneCallBack += {this, &DeviceHandler::SearchNewList};
    }
}

void DeviceHandler::WhenShown() {
    FoldingSheet::WhenShown();
    // Set before SearchNewList, because the lists are rebuilt only for an open screen.
    settingPanel = true;
    // An animation that was cut short would have left this set.
    dotAnimation = false;
    SearchNewList();
    if (EEGHandler::instance) EEGHandler::instance->EEG_Start();
    StartRoutine(ShowConnection());
}

void DeviceHandler::EveryFrame() {
    if (calibrateButton) calibrateButton->interactable = gottenMCUID;
}

void DeviceHandler::WhenHidden() {
    // Also ends the taking of scan lists, which needs `scanning`.
    settingPanel = scanning = false;
    FoldingSheet::WhenHidden();
    if (EEGHandler::instance) EEGHandler::instance->EEG_Stop();
}

Routine DeviceHandler::ShowConnection() {
    while (true) {
        connectShowObj->SetActive(BluetoothLE::IsConnected());
        connectHideObj->SetActive(!BluetoothLE::IsConnected());
        // The heading invites a tap only if one can lead to a connection: Bluetooth is on, nothing
        // is connected or on its way, and there is a remembered row.
        const bool takesTap =
            b_bluetoothToggle && BluetoothLE::btStatus == BluetoothLE::NOT_CONNECTED && !connectedBeforeButton.empty();
        Localize(listHeading, takesTap ? "Device_YoursToConnect" : "Device_Yours");
        co_await Seconds(INDICATOR_STEP);
    }
}

Routine DeviceHandler::AnimateDots() {
    constexpr int ROUNDS = 3;
    dotAnimation = true;
    // Three rounds of three dots at half a second each take about 4.5 seconds.
    for (int round = 0; round < ROUNDS; ++round) {
        for (const Ref<Object>& dot : dots) dot->Hide();
        for (const Ref<Object>& dot : dots) {
            co_await Seconds(INDICATOR_STEP);
            dot->Show();
        }
        // Leaves the full row of dots visible for a frame before the next round hides it.
        co_await NextFrame();
    }
    dotAnimation = false;
}

void DeviceHandler::ToggleBluetooth(bool toggle) {
    b_bluetoothToggle = toggle;
    bluetoothButtonBG->SetColor(toggle ? ColorStates::SELECTED : ColorStates::NORMAL);
    bluetoothButtonInner->SetColor(toggle ? ColorStates::SELECTED : ColorStates::NORMAL);
    if (toggle) {
        OnBluetooth();
    } else {
        OffBluetooth();
    }
}

void DeviceHandler::OffBluetooth() {
    BluetoothLE::instance->ShowRememberedDevices();
    // An empty list removes the scanned rows, while the remembered ones stay.
    CreateButtonList({}, false);
}

void DeviceHandler::UpdateBatteryLevel(int batteryLvl) {
    // Rounds up to whole bars: 25 lights one, 26 two and 100 four. The clamp makes 0 count as 1,
    // so at least one bar is lit.
    const int lit = (std::clamp(batteryLvl, 1, 100) + PERCENT_PER_BAR - 1) / PERCENT_PER_BAR;
    // A single lit bar is red, two or more are green, and the rest are grey.
    for (int i = 0; i < std::ssize(battery_bars); ++i) battery_bars[i]->color = i >= lit ? GREY : lit > 1 ? GREEN : RED;
}
