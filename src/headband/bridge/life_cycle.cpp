/*
 * Keeps one bridge to the headband's plug-in alive while scenes change. The first component to
 * start becomes `instance`, sets up the plug-in and keeps its object; a later one gives its screen
 * to that instance and destroys itself. News from the plug-in arrives through the table of
 * PluginHandlers, and orders leave through Call, which does nothing without a plug-in.
 */
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "headband/bluetooth_le.h"
#include "headband/bridge/device_entry.h"
#include "headband/devices/device_handler.h"
#include "headband/devices/status_panel.h"
#include "server/profile.h"

namespace {

/// The plug-in's operation, and the packaged text that it is given.
constexpr std::pair<const char*, const char*> CLASSIFIER_TEXTS[] = {
    {"setSVMAttSV", "pxsv"},        {"setSVMAttAlpha", "pxalpha"},
    {"setSVMMentalSV", "MWSVSet7"}, {"setSVMMentalAlpha", "MWAlphaSet7"},
    {"setSVMRelaxSV", "RelaxSV"},   {"setSVMRelaxAlpha", "Relaxalpha"},
};

}  // namespace

void BluetoothLE::WhenStarted() {
    if (dHandler) dHandler->JoinServices();
    if (instance) {
        HandOverTo(instance);
    } else {
        RunFirst();
    }
    // Goes through `instance`, because after a hand-over this object is on its way out and the
    // kept bridge holds the screen.
    instance->ShowSwitch();
    instance->ShowStatus();
}

void BluetoothLE::RunFirst() {
    instance = this;
    if (!blePlugin) {
        blePlugin = PluginBridge::Find(Settings::Get("headband_plugin"));
        // Without a plug-in the object is not kept across scenes and the link's state is not
        // reset.
        if (!blePlugin) return;
        Call("setContext");
        // The plug-in gets its context and this object's name before SetUpPlugin initializes it.
        Call("setGameObject", object->name);
        SetUpPlugin();
    } else {
        Call("appResume");
    }
    btSetting = true;
    btStatus = NOT_CONNECTED;
    currentDevice.clear();
    object->KeepAcrossScenes();
}

void BluetoothLE::SetUpPlugin() {
    Call("pluginInit");
    for (auto [operation, fileName] : CLASSIFIER_TEXTS) Call(operation, loadSVMText(fileName));
    for (const char* operation : {"BluetoothCheck", "BluetoothInitialization", "setBtAdapter"}) Call(operation);
}

std::string BluetoothLE::loadSVMText(const std::string& fileName) {
    // A text that can't be read becomes an empty one, so the plug-in still gets the call.
    return Resources::ReadText("headband/classifiers/" + fileName + ".txt").value_or("");
}

void BluetoothLE::HandOverTo(Ref<BluetoothLE> kept) {
    // Comes before Destroy, since the references are copied out of this object.
    kept->TakeScreen(*this);
    Call("appResume");
    object->Destroy();
}

void BluetoothLE::TakeScreen(const BridgeScreen& screen) {
    // Assigns the BridgeScreen base alone; the other members are dealt with one by one below.
    BridgeScreen::operator=(screen);
    fullDeviceName = currentConnectedDevice = deviceList = "";
    // The label belonged to a row of the earlier screen.
    tmpButton = nullptr;
    batteryLevel = 0;
    // A link that outlived the change of scene is shown at once, without waiting for news from the
    // plug-in.
    if (!dHandler || !IsConnected()) return;
    ShowDeviceName(DeviceEntry::Name(currentDevice));
    OnBattery(true);
}

void BluetoothLE::logoutCall() {
    // The link is dropped first, while this object can still reach the plug-in.
    UnsetBluetoothDevice(false);
    object->Destroy();
}

BluetoothLE::Handlers BluetoothLE::PluginHandlers() {
    // After a log-out news may come before the next one has started. It asks for them anew.
    if (!instance) return {};
    // Binds this object, so that a handler needs only the message: the one for "updateDeviceList"
    // called with a list runs updateDeviceList(list) here.
    auto to = [this](auto operation) { return std::bind_front(operation, this); };
    // The keys are the names the plug-in uses, so they must not change with the methods. The last
    // three handlers drop the message, as their methods take none.
    return {{"updateDeviceList", to(&BluetoothLE::updateDeviceList)},
            {"deviceRecordListDisplay", to(&BluetoothLE::deviceRecordListDisplay)},
            {"SetBluetoothDevice", to(&BluetoothLE::SetBluetoothDevice)},
            {"SetBluetoothDeviceConnectStatus", to(&BluetoothLE::SetBluetoothDeviceConnectStatus)},
            {"SetBluetoothDeviceNotConnectStatus", to(&BluetoothLE::SetBluetoothDeviceNotConnectStatus)},
            {"bluetoothSwitchStatus", to(&BluetoothLE::bluetoothSwitchStatus)},
            {"batteryLevelUpdate", to(&BluetoothLE::batteryLevelUpdate)},
            {"UnsetBluetoothDevice", [this](const std::string&) { UnsetBluetoothDevice(); }},
            {"clearCurrentDevice", [this](const std::string&) { clearCurrentDevice(); }},
            {"sendCommandOnceConnected", [this](const std::string&) { sendCommandOnceConnected(); }}};
}

void BluetoothLE::Call(const std::string& operation, const std::string& argument) {
    if (blePlugin) blePlugin->Call(operation, argument);
}

void BluetoothLE::sendCommand(const std::string& status) {
    const bool on = status == "true";
    Call(on ? "sendEEGData" : "stopEEGData");
    // Scanning goes on only while data are wanted and the device screen is open. With the screen
    // closed, "true" starts the data but still sends "false" here.
    Call("scanLeDevice", on && dHandler && dHandler->settingPanel ? "true" : "false");
}

void BluetoothLE::sendCommandOnceConnected() {
    if (dHandler && (dHandler->settingPanel || statusPanel->statusPanel)) sendCommand("true");
}

void BluetoothLE::setGameInfo(const std::string& gameInfo) {
    // Without a profile the info is sent; only a profile with b_ForChina set holds it back.
    if (!Profile::instance || !Profile::instance->b_ForChina) Call("setGameInfo", gameInfo);
}
