#include "headband/displays/contact_light.h"

#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"

void ContactLight::EveryFrame() {
    const bool lit = BluetoothLE::IsConnected() && EEGHandler::instance;
    const int channels = lit ? EEGHandler::instance->GoodChannels() : 0;
    good->SetActive(channels > 1);
    weak->SetActive(channels == 1);
    none->SetActive(lit && channels == 0);
}
