/*
 * Takes the plug-in's comma-separated lists and drops entries that can't be read before anything
 * is stored. The scan list stays one text, strengths included, and GetDeviceList splits it on
 * demand; the remembered headbands are kept as separate entries. A new scan list is compared with
 * the one before, to choose between refreshing the rows and rebuilding them.
 */
#include <algorithm>
#include <functional>
#include <utility>

#include "engine/core/log.h"
#include "engine/text/strings.h"
#include "headband/bluetooth_le.h"
#include "headband/bridge/device_entry.h"
#include "headband/devices/device_handler.h"

namespace {

bool IsBrokenHeadband(const std::string& entry) {
    // Another maker's device is not broken, however it is written, so it causes no warning.
    return DeviceEntry::IsHeadband(entry) && !DeviceEntry::IsWellFormed(entry);
}

bool IsBrokenScanEntry(const std::string& entry) {
    // The strength is cut off before the length is checked, so the limits apply to name and
    // address alone.
    return DeviceEntry::IsHeadband(entry) &&
           (!DeviceEntry::IsWellFormed(DeviceEntry::WithoutStrength(entry)) || !DeviceEntry::Strength(entry));
}

std::vector<std::string> SoundEntries(const std::string& list, bool (*isBroken)(const std::string&)) {
    std::vector<std::string> entries = Strings::Split(list, ',');
    if (std::erase_if(entries, isBroken) > 0) Log::Warning("A list of devices holds entries that can't be read");
    return entries;
}

}  // namespace

void BluetoothLE::updateDeviceList(const std::string& list) {
    // Stored even without a screen, so that GetDeviceList is up to date when one comes.
    const std::string previous = std::exchange(deviceList, Strings::Join(SoundEntries(list, IsBrokenScanEntry), ","));
    if (!dHandler) return;
    if (compareDeviceList(previous, deviceList)) {
        dHandler->UpdateButtonList();
    } else {
        dHandler->SearchNewList();
    }
}

void BluetoothLE::deviceRecordListDisplay(const std::string& msg) {
    pairedDeviceList = SoundEntries(msg, IsBrokenHeadband);
    // SoundEntries lets devices that are no headbands through, so they are taken out here, without
    // a warning.
    std::erase_if(pairedDeviceList, std::not_fn(DeviceEntry::IsHeadband));
    if (!dHandler) return;
    ShowRememberedDevices();
    dHandler->CreateButtonList(GetDeviceList(false), false);
}

void BluetoothLE::clearDeviceList() {
    // The list is left alone during an attempt to connect.
    if (!dHandler || btStatus == CONNECTING) return;
    Call("clearBLEDeviceList");
    updateDeviceList("");
}

std::vector<std::string> BluetoothLE::GetDeviceList(bool bShowSignalStrength) const {
    std::vector<std::string> headbands;
    for (const std::string& entry : Strings::Split(deviceList, ',')) {
        if (DeviceEntry::IsHeadband(entry))
            headbands.push_back(bShowSignalStrength ? entry : DeviceEntry::WithoutStrength(entry));
    }
    return headbands;
}

bool BluetoothLE::compareDeviceList(const std::string& list1, const std::string& list2) {
    // An entry without a blank is cut to an empty text. Two of these never count as the same, so
    // they lead to a rebuild.
    auto same = [](const std::string& one, const std::string& other) { return !one.empty() && one == other; };
    // Entries are compared in order and without strengths: one headband at -50 and then at -57 is
    // the same list, but two that change places are not.
    return std::ranges::equal(Strings::Split(list1, ','), Strings::Split(list2, ','), same,
                              DeviceEntry::WithoutStrength, DeviceEntry::WithoutStrength);
}
