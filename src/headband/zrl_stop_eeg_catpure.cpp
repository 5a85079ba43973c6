#include "headband/zrl_stop_eeg_catpure.h"

#include "headband/bluetooth_le.h"

void ZRL_StopEEGCatpure::StopStaticEEG() {
    if (BluetoothLE::instance) BluetoothLE::instance->sendCommand("false");
}

void ZRL_StopEEGCatpure::stopEEGRecording() {
    if (BluetoothLE::instance) BluetoothLE::instance->stopEEGDatarecording();
}

void ZRL_StopEEGCatpure::resumeEEGRecording() {
    if (BluetoothLE::instance) BluetoothLE::instance->resumeEEGDatarecording();
}
