#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/platform/plugin_bridge.h"

class Button;
class DeviceHandler;
class Label;
class StatusPanel;

/// What a scene sets on its bridge: the device screen, and the parts of it that show the link. Without `dHandler` none
/// of the others is used.
struct BridgeScreen {
    Ref<DeviceHandler> dHandler;
    Ref<StatusPanel> statusPanel;

    /// The status and the device's name, on the overview and on the last page of adding a device.
    Ref<Label> BTStatus;
    Ref<Label> currentDeviceTxt;
    Ref<Label> connectTxt;
    Ref<Label> addDeviceCurrentTxt;
    /// Shown once a headband that is known has connected.
    Ref<Object> connectedButton;
    /// Shown while no headband is connected or on its way.
    Ref<Object> retryButton;
    /// Each may be none.
    Ref<Object> PG_3_ForgetButton;
    Ref<Object> PG_4_ForgetButton;
    /// One of the two is shown.
    Ref<Object> batteryObject;
    Ref<Object> dotObject;

    // These follow the Bluetooth switch.
    Ref<Label> bluetoothToggle;
    Ref<Label> searchTxt;
    Ref<Object> noDeviceTxt;
    Ref<Button> addDevice;
};

/// The one way to the headband's plug-in: it passes commands on and keeps the state of the link. The first one lives
/// through all scenes until the log-out, and each later one hands it its screen. Its topics lie in `headband/bridge/`.
class BluetoothLE : public Component, public PluginReceiver, public BridgeScreen {
public:
    /// The values of `btStatus`.
    static constexpr const char* NOT_CONNECTED = "Not Connected";
    static constexpr const char* CONNECTING = "Connecting";
    static constexpr const char* CONNECTED = "Connected";

    static inline Ref<BluetoothLE> instance;
    /// Every command is skipped while there is none.
    static inline std::shared_ptr<Plugin> blePlugin;
    /// Empty on a platform without the plug-in.
    static inline std::string btStatus;
    /// The entry of the device last connected, tried or reported.
    static inline std::string currentDevice;
    /// Connecting is allowed.
    static inline bool btSetting = false;
    /// The device screen has been told that Bluetooth is on.
    static inline bool b_toggle = false;

    /// The entry of the device that is being connected or shown.
    std::string fullDeviceName;
    std::string currentConnectedDevice;
    /// The last scan list, without the entries that could not be read.
    std::string deviceList;
    /// The entries of the devices that the plug-in remembers.
    std::vector<std::string> pairedDeviceList;
    /// The status label of the row that shows the current device, if there is one.
    Ref<Label> tmpButton;
    int batteryLevel = 0;

    static bool IsConnected() { return btStatus == CONNECTED; }

    // Its life and its commands: life_cycle.cpp

    void WhenStarted() override;
    Handlers PluginHandlers() override;
    /// Drops the link and ends this bridge.
    void logoutCall();
    static std::string loadSVMText(const std::string& fileName);

    /// "true" starts the stream and, while the device screen is open, the scan. Anything else stops both.
    void sendCommand(const std::string& status);
    void sendCommandOnceConnected();
    /// Labels the next recording.
    void setGameInfo(const std::string& gameInfo);
    void saveEEGData() { Call("startKVTFile"); }
    void stopEEGDatarecording() { Call("stopEEGDatarecording"); }
    void resumeEEGDatarecording() { Call("resumeEEGDatarecording"); }
    void resetStartStopScan() { Call("resetStartStopScan"); }

    // The link: link.cpp

    /// The user has picked a device, whose row has that status label.
    void SetBluetoothConnection(const std::string& tmp, Ref<Label> buttonstatus);
    /// The plug-in asks for a device to be connected.
    void SetBluetoothDevice(const std::string& tmp);
    void SetBluetoothDeviceConnectStatus(const std::string& name);
    void SetBluetoothDeviceNotConnectStatus(const std::string& name);
    /// Drops the link.
    void UnsetBluetoothDevice();
    /// The same, but `btStatus` is left to the caller.
    void UnsetBluetoothDevice(bool forConnection);
    /// Forgets the device of that entry.
    void unpairOneDevice(const std::string& message);
    void clearCurrentDevice();
    void bluetoothSwitchStatus(const std::string& stat);
    void batteryLevelUpdate(const std::string& msg);

    // The lists of devices: lists.cpp

    void updateDeviceList(const std::string& list);
    void deviceRecordListDisplay(const std::string& msg);
    void clearDeviceList();
    /// The headbands of the last scan list.
    std::vector<std::string> GetDeviceList(bool bShowSignalStrength) const;
    /// Whether two scan lists hold the same devices in the same order.
    static bool compareDeviceList(const std::string& list1, const std::string& list2);

    // What the device screen shows: labels.cpp

    /// Puts the last page of adding a device back to its start.
    void ResetConnectStatus();
    /// Moves the status to the row of the current device.
    void UpdateConnectedStatus();
    /// Writes `btStatus` into every label that shows it.
    void ShowStatus();
    /// Rebuilds the rows of `pairedDeviceList`, with the current device first.
    void ShowRememberedDevices();
    void OnBattery(bool b_on);
    void BluetoothToggle(bool t_on);

private:
    static void Call(const std::string& operation, const std::string& argument = "");
    static void SetUpPlugin();
    void RunFirst();
    void HandOverTo(Ref<BluetoothLE> kept);
    void TakeScreen(const BridgeScreen& screen);

    void Connect(const std::string& entry);
    void BeginConnecting(const std::string& entry);
    Routine CheckForConnectingTimeOut();
    void NoteLinkDown();

    void ShowSwitch();
    void ShowCandidate(const std::string& entry);
    void ShowDeviceName(const std::string& name);
    void OfferToForget();

    Run checkConnectingTimeOutCoroutine;
};
