#include "headband/spare/recorder/cognilux_record.h"

#include "engine/canvas/label.h"
#include "engine/text/date_time.h"
#include "headband/bluetooth_le.h"

void cogniluxRecord::startStop() {
    if (startState) {
        stopRecording();
    } else {
        startRecording();
    }
    startState = !startState;
}

void cogniluxRecord::startRecording() {
    if (BluetoothLE::instance) BluetoothLE::instance->setGameInfo(DateTime::UtcNow().Format("yyyy-MM-ddTHH:mm:ssZ"));
    Switch(true);
}

void cogniluxRecord::stopRecording() { Switch(false); }

void cogniluxRecord::Switch(bool on) {
    if (BluetoothLE::instance) BluetoothLE::instance->sendCommand(on ? "true" : "false");
    buttonText->text = on ? "Click to stop" : "Click to record";
    playImage->SetActive(!on);
    pauseImage->SetActive(on);
}
