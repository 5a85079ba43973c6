#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "engine/math/color.h"
#include "shell/settings/folding_sheet.h"

class Button;
class DeviceRow;
class Label;
class OpacityGroup;
class Picture;
class SetImageColor;

/// The screen on which headbands are found, connected and forgotten. The bridge drives most of it, also while it is
/// hidden. Its topics lie in `headband/devices/handler/`.
class DeviceHandler : public FoldingSheet {
public:
    using Entries = std::vector<std::string>;
    using Rows = std::vector<Ref<DeviceRow>>;

    /// What the scan page shows in one of its two modes.
    struct ScanMode {
        Ref<Object> header;
        Ref<Object> graphic;
        Ref<Object> title;
        /// For no headband, for one and for several.
        std::array<Ref<Object>, 3> subheaders;

        void ShowSubheader(int headbands) const;
    };

    /// The bounds of every meter, in dBm.
    static constexpr float MIN_PROXIMITYSTRENGTH = -60;
    static constexpr float MAX_PROXIMITYSTRENGTH = -40;

    static constexpr Color GREEN{0.2039f, 0.7059f, 0.2078f};
    static constexpr Color RED{1, 0.098f, 0.098f};
    static constexpr Color GREY = Color::Hex(0xC3D8E5);
    static constexpr Color BLUE = Color::Hex(0x0083C8);

    static inline bool b_bluetoothToggle = false;

    // Set in the scene: the overview
    /// The template of a remembered headband's row.
    Ref<Object> buttonConnectPrefab;
    Ref<Object> listHolderConnected;
    Ref<Label> listHeading;
    Ref<Object> bottomPanel;
    Ref<Object> connectShowObj;
    Ref<Object> connectHideObj;
    std::array<Ref<Picture>, 4> battery_bars;
    std::array<Ref<Object>, 3> dots;
    /// The light and the icon that show whether Bluetooth is on.
    Ref<SetImageColor> bluetoothButtonBG;
    Ref<SetImageColor> bluetoothButtonInner;
    /// May be none.
    Ref<Button> calibrateButton;

    /// The height of the scrolling content without rows, of a row, and where the first row begins.
    float bannerContentSize = 900;
    float buttonHeight = 70;
    float bottomPanelOffsetY = -200;

    // Set in the scene: the pages that add a device
    Ref<Object> page_3;
    /// The template of a scanned headband's row.
    Ref<Object> buttonPrefab;
    Ref<OpacityGroup> scanResults;
    ScanMode normal;
    ScanMode proximity;
    Ref<Object> searchText;
    Ref<Object> selectDeviceText;
    Ref<Object> noDeviceFoundText;
    Ref<Object> noDeviceFoundInProximityText;
    Ref<Object> proximityScanningBtn;
    Ref<Button> rescanButton;
    Ref<Object> page_4_OkayButton;

    /// The rows of the scanned headbands, and of the remembered ones.
    Rows createdButton;
    Rows connectedBeforeButton;
    /// MCU ids by address.
    std::map<std::string, std::string> previousMCUIDs;
    /// The screen is open.
    bool settingPanel = false;
    /// Scan lists are taken only while it is set.
    bool scanning = false;
    /// Headbands that are out of range are hidden.
    bool proximityScanning = false;
    /// How many scanned headbands had a reading at the last sort.
    int pulvexbandsDetected = 0;
    bool dotAnimation = false;
    /// An MCU id has come and has not been used yet.
    bool gottenMCUID = false;
    std::string gottenMCUIDString;
    Ref<Object> selectedForgetDevice;

    // Its life, the switch and the battery: life_cycle.cpp

    /// Makes itself known to the server client and the EEG handler. The bridge calls it, since a log-out has to forget
    /// the headbands even if the screen was never opened.
    void JoinServices();
    void WhenShown() override;
    void EveryFrame() override;
    void WhenHidden() override;

    void ToggleBluetooth(bool toggle);
    void OnBluetooth() { SearchNewList(); }
    void OffBluetooth();
    void UpdateBatteryLevel(int batteryLvl);

    // The two lists: lists.cpp

    /// Rebuilds both; a hidden screen does so when it opens.
    void SearchNewList();
    /// The scanned headbands that are not remembered.
    void CreateButtonList(const Entries& buttonList, bool withSignalStrength);
    void CreateConnectBeforeButtonList(const Entries& buttonList);
    /// Takes new signal strengths for the same headbands.
    void UpdateButtonList();
    /// Moves a remembered entry to the first row and gives that row's status label; none if it is not remembered.
    Ref<Label> ConnectedButtonStatus(const std::string& tmpObj);
    /// Green marks the connected headband, blue those of `tmpList`.
    void UpdateColorButton(const Entries& tmpList);
    void UpdateColor() { UpdateColorButton({}); }

    // The scan: scan.cpp

    void StartScan();
    void ClickRescanButton();
    void SwitchProximityScanning(bool enable);
    /// Strongest first.
    void SortPulvexBandButtonsViaProximity();

    // Connecting and forgetting: connection.cpp

    /// Connects the headband of a row, unless one is connected or on its way.
    void ConnectToBluetooth(Ref<Object> tmpObj);
    /// The same, but in the place of a connected one too. Gives whether it tries.
    bool SelectButtonList(Ref<Object> tmpObj);
    /// Waits for the MCU id of a headband that has connected, and notes it in the file of known headbands.
    void connectNewDevice(const std::string& deviceName);
    void newPulvexBandConnected(const std::string& mcuID);
    bool checkUUIDMAC(const std::string& uuidmac) const { return previousMCUIDs.contains(uuidmac); }
    std::string returnMCUID(const std::string& uuidmac) const;
    /// The name in an entry and, for a known headband, the end of its MCU id.
    std::string NameWithId(const std::string& entry) const;

    void SelectForgetDevice(Ref<Object> tmp) { selectedForgetDevice = tmp; }
    void ForgetDevice() { SelectButtonListForget(selectedForgetDevice); }
    void SelectButtonListForget(Ref<Object> tmpObj);
    void SelectButtonListForgetByName(std::string name);
    void forgetAllDevices();

private:
    Routine ShowConnection();
    Routine AnimateDots();

    static void Resize(Rows& rows, size_t count, Ref<Object> rowTemplate);
    void ShowRemembered(Ref<DeviceRow> row, const std::string& entry) const;
    bool IsRemembered(const std::string& entry) const;

    Routine Scan();
    void ShowScanOutcome();
    const ScanMode& Mode() const { return proximityScanning ? proximity : normal; }

    Routine AwaitMcuId(std::string address);
    void Forget(const std::string& entry);
};
