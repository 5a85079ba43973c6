/*
 * Starts and stops the reception of values, tracks how long contact has been missing and empties
 * the buffers. b_startReceiving is the switch: the attention, classifier and band power handlers
 * drop their messages while it is false.
 */
#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"

void EEGHandler::WhenCreated() {
    // The first handler stays the shared one; a later one does not replace it.
    if (!instance) instance = this;
    noSignalStartTime = Clock::Now();
}

void EEGHandler::EveryFrame() {
    // The start time moves along with the clock while nothing is wrong, so its distance from now
    // is the length of the current loss of contact, without interruption.
    bool lacksContact = BluetoothLE::IsConnected() && b_startReceiving && IsUpright() && !signalOK();
    if (!lacksContact) noSignalStartTime = Clock::Now();
}

int EEGHandler::GoodChannels() const { return static_cast<int>(std::ranges::count(chok, true)); }

void EEGHandler::EEG_Start() {
    // A repeated start must not close the gate again or send the command twice.
    if (b_startReceiving) return;
    Log::Info("b_START RECEIVING");
    if (BluetoothLE::instance) BluetoothLE::instance->sendCommand("true");
    b_startReceiving = true;
    b_AttentionActivated = false;
    noSignalStartTime = Clock::Now();
}

void EEGHandler::EEG_Stop() {
    // The command goes out only if reception was on. This is asked before ResetEEG, which clears
    // the flag.
    if (b_startReceiving) {
        if (BluetoothLE::instance) BluetoothLE::instance->sendCommand("false");
        b_AttentionActivated = false;
    }
    ResetEEG();
}

void EEGHandler::EEG_StartSave() {
    Log::Info("EEG_StartSave");
    if (BluetoothLE::instance) BluetoothLE::instance->saveEEGData();
    // After this EEG_Start returns at once and sends no command, until ResetEEG has cleared the
    // flag.
    b_startReceiving = true;
    noSignalStartTime = Clock::Now();
}

void EEGHandler::EEG_StopRecording() {
    if (BluetoothLE::instance) BluetoothLE::instance->stopEEGDatarecording();
}

void EEGHandler::EEG_ResumeRecording() {
    if (BluetoothLE::instance) BluetoothLE::instance->resumeEEGDatarecording();
}

void EEGHandler::ResetEEG() {
    b_startReceiving = false;
    // Values from before the stop must not be smoothed together with those after the next start.
    eegAttentionBackLog.clear();
}

void EEGHandler::EEG_ClearBuffer() {
    mean.fill(0);
    chok.fill(false);
    // The resting value is HW_SIGNAL_MEAN, as after a message that is too short, and not 0.
    EEGbuffer.fill(HW_SIGNAL_MEAN);
    bufferReady = false;
}

void EEGHandler::EEG_ClearAttentionBuffer() {
    EEG_Attention.fill(0);
    attentionReady = false;
}

void EEGHandler::EEG_ClearMentalStateBuffer() {
    EEG_MentalStateBuffer.fill(0);
    mentalStateReady = false;
}

void EEGHandler::EEG_ClearFreqTypePowerBuffer() {
    EEG_FreqTypePower.fill(0);
    freqTypePowerReady = false;
}

void EEGHandler::EEG_ClearWaveBuffer() {
    wavebuffer.fill(0);
    waveReady = false;
}

void EEGHandler::EEG_ClearFreqBuffer() {
    freqbuffer.fill(0);
    freqBufferReady = false;
}
