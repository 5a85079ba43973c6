/*
 * Switches the signs by the number of good channels: with channelsForGood at 2, two give good, one
 * weak, and zero, while lit, none. Unlit, the count is 0, which turns off the first two as well.
 */
#include "headband/displays/contact_light.h"

#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"

void ContactLight::WhenShown() {
    // It would tell of an earlier stream.
    if (EEGHandler::instance) EEGHandler::instance->EEG_ClearBuffer();
    EveryFrame();
}

void ContactLight::EveryFrame() {
    const bool lit = BluetoothLE::IsConnected() && EEGHandler::instance && EEGHandler::instance->bufferReady;
    const int channels = lit ? EEGHandler::instance->GoodChannels() : 0;
    good->SetActive(channels >= channelsForGood);
    weak->SetActive(channels > 0 && channels < channelsForGood);
    none->SetActive(lit && channels == 0);
}
