/*
 * Reads the headband's state in each frame and has each light show one of its four signs. Without
 * a handler the lights stay as they are.
 */
#include "headband/displays/panel/eeg_status_ui.h"

#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"

void EEG_Status_UI::Light::Show(Code code) const {
    for (size_t i = 0; i < signs.size(); ++i) signs[i]->SetActive(i == static_cast<size_t>(code));
}

void EEG_Status_UI::EveryFrame() {
    constexpr std::array OVERALL{Code::Gray, Code::Green, Code::Red, Code::Green, Code::Purple};
    const auto eeg = EEGHandler::instance;
    if (!eeg) return;
    const int code = eeg->EEG_colorCode;
    if (code == 0 || !BluetoothLE::IsConnected() || !eeg->bufferReady) return SwitchOff();
    for (size_t i = 0; i < channelLights.size(); ++i) channelLights[i].Show(eeg->chok[i] ? Code::Green : Code::Red);
    // The code is an index: 2 gives red, 4 purple. A code outside 1 to 4 leaves this light as it
    // was, though the channel lights have already changed.
    if (code > 0 && code < std::ssize(OVERALL)) EEG_colorCode.Show(OVERALL[code]);
}

void EEG_Status_UI::WhenHidden() {
    SwitchOff();
    if (EEGHandler::instance) EEGHandler::instance->EEG_ClearBuffer();
}

void EEG_Status_UI::SwitchOff() {
    for (const Light& light : channelLights) light.Show(Code::Gray);
    EEG_colorCode.Show(Code::Gray);
}
