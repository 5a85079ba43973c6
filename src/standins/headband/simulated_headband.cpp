#include "standins/headband/simulated_headband.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/storage/preferences.h"
#include "engine/text/strings.h"
#include "standins/headband/simulated_signal.h"

namespace {

constexpr const char* PLUGIN_NAME = "SimulatedHeadband";
constexpr const char* REMEMBERED_PREFERENCE = "SimulatedHeadband remembered";
constexpr int SECONDS_PER_PERCENT = 600;

std::vector<std::string> Remembered() {
    std::vector<std::string> entries = Strings::Split(Preferences::GetString(REMEMBERED_PREFERENCE), ',');
    std::erase(entries, "");
    return entries;
}

void SetRemembered(const std::string& entry, bool remembered) {
    std::vector<std::string> entries = Remembered();
    std::erase(entries, entry);
    if (remembered) entries.push_back(entry);
    Preferences::SetString(REMEMBERED_PREFERENCE, Strings::Join(entries, ","));
}

}  // namespace

void SimulatedHeadband::Install() { PluginBridge::Install(PLUGIN_NAME, std::make_shared<SimulatedHeadband>()); }

std::shared_ptr<SimulatedHeadband> SimulatedHeadband::Installed() {
    return std::dynamic_pointer_cast<SimulatedHeadband>(PluginBridge::Find(PLUGIN_NAME));
}

// The other operations set up classifiers and a radio, of which there are none here.
void SimulatedHeadband::Call(const std::string& name, const std::string& argument) {
    if (name == "setGameObject") {
        bridgeObject = argument;
    } else if (name == "setBtAdapter" || name == "appResume") {
        reportDue = true;
    } else if (name == "scanLeDevice") {
        scanning = argument == "true";
    } else if (name == "clearBLEDeviceList" || name == "resetStartStopScan") {
        scanPace.elapsed = 0;
    } else if (name == "connectBt") {
        Disconnect();
        connecting = argument;
    } else if (name == "disconnectBt") {
        Disconnect();
    } else if (name == "deletePreferences") {
        Forget(argument);
    } else if (name == "sendEEGData" || name == "stopEEGData") {
        streaming = name == "sendEEGData";
        if (!streaming) recording.Stop();
    } else if (name == "setGameInfo") {
        recording.SetLabel(argument);
    } else if (name == "startKVTFile") {
        if (!connected.empty()) recording.Start();
    } else if (name == "stopEEGDatarecording" || name == "resumeEEGDatarecording") {
        recording.paused = name == "stopEEGDatarecording";
    } else if (name == "androidBluetoothLog") {
        Log::Info("Headband: {}", argument);
    }
}

void SimulatedHeadband::Poll() {
    if (!connecting.empty() && connectPace.IsDue()) FinishConnecting();
    if (std::exchange(reportDue, false)) ReportState();
    if (scanning && bluetoothOn && scanPace.IsDue()) ReportScan();
    if (streaming && !connected.empty() && streamPace.IsDue()) StreamSecond();
}

bool SimulatedHeadband::Pace::IsDue() {
    elapsed += Clock::RealFrameTime();
    if (elapsed < period) return false;
    // What a stall has swallowed is not made up for.
    elapsed = std::fmod(elapsed, period);
    return true;
}

void SimulatedHeadband::OfferToConnect() {
    SetPower(true);
    if (connected != OwnEntry()) Send("SetBluetoothDevice", OwnEntry());
}

void SimulatedHeadband::SetPower(bool on) {
    devices.front().on = on;
    if (!on && connected == OwnEntry()) DropLink();
}

void SimulatedHeadband::DropLink() {
    if (!connected.empty()) Send("SetBluetoothDeviceNotConnectStatus", connected);
    Disconnect();
}

void SimulatedHeadband::SetBluetooth(bool on) {
    bluetoothOn = on;
    if (!on) Disconnect();
    reportDue = true;
}

void SimulatedHeadband::AddNeighbour(int strength) {
    const size_t number = devices.size() + 1;
    devices.push_back({fmt::format("Tarvel Demo {:04} C4:7A:1E:30:5B:{:02X}", number, number),
                       fmt::format("0039002B3037510D5E20{:04X}", number), strength});
}

const SimulatedHeadband::Device* SimulatedHeadband::Reachable(const std::string& entry) const {
    auto device = std::ranges::find(devices, entry, &Device::entry);
    return bluetoothOn && device != devices.end() && device->on ? &*device : nullptr;
}

void SimulatedHeadband::Send(const std::string& method, const std::string& text) const {
    PluginBridge::Send(bridgeObject, method, text);
}

void SimulatedHeadband::FinishConnecting() {
    const std::string entry = std::exchange(connecting, "");
    if (!Reachable(entry)) return Send("SetBluetoothDeviceNotConnectStatus", entry);
    connected = entry;
    SetRemembered(entry, true);
    reportDue = true;
}

void SimulatedHeadband::Disconnect() {
    connecting = connected = "";
    connectPace.elapsed = 0;
}

void SimulatedHeadband::Forget(const std::string& entry) {
    if (entry == connected || entry == connecting) Disconnect();
    SetRemembered(entry, false);
    reportDue = true;
}

void SimulatedHeadband::ReportState() {
    Send("bluetoothSwitchStatus", bluetoothOn ? "on" : "off");
    Send("deviceRecordListDisplay", Strings::Join(Remembered(), ","));
    const Device* device = Reachable(connected);
    if (!device) return;
    Send("SetBluetoothDeviceConnectStatus", connected);
    Send("batteryLevelUpdate", std::to_string(battery));
    Send("sendCommandOnceConnected");
    PluginBridge::Send("MainGame", "EEG_grabPulvexBandMCUID", device->mcuId);
}

void SimulatedHeadband::ReportScan() const {
    std::vector<std::string> found;
    for (const Device& device : devices) {
        if (device.on) found.push_back(fmt::format("{} {}", device.entry, device.strength));
    }
    Send("updateDeviceList", Strings::Join(found, ","));
}

void SimulatedHeadband::StreamSecond() {
    const SimulatedSignal signal(wearer, rhythms);
    signal.Send();
    recording.Add(signal);
    if (++secondsStreamed % SECONDS_PER_PERCENT == 0) battery = std::max(battery - 1, 1);
    Send("batteryLevelUpdate", std::to_string(battery));
}
