/*
 * Fills two lists of rows, the headbands found and the ones remembered, from lists of entry
 * strings. Resize reuses rows by index, so each fill writes the entries again. The found list
 * leaves out what a remembered row holds, so the remembered rows have to be current before it is
 * built. Both ways of updating the found list work only while scanning is set, and both end by
 * sorting the rows by strength.
 */
#include <algorithm>
#include <utility>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/scroll_view.h"
#include "gameframework/pool/pool_manager.h"
#include "headband/bluetooth_le.h"
#include "headband/bridge/device_entry.h"
#include "headband/devices/device_handler.h"
#include "headband/devices/device_row.h"
#include "headband/devices/strength_level_ui.h"

namespace {

/// What each remembered headband adds to the height of the scrolling content.
constexpr float ROW_ROOM = 150;

void ShowStrength(Ref<DeviceRow> row, const std::string& scanEntry) {
    std::optional<float> strength = DeviceEntry::Strength(scanEntry);
    if (!strength) return;
    row->meter->UpdateStrength(*strength, DeviceHandler::MIN_PROXIMITYSTRENGTH, DeviceHandler::MAX_PROXIMITYSTRENGTH,
                               false);
    row->meter->object->Show();
}

}  // namespace

void DeviceHandler::SearchNewList() {
    Ref<BluetoothLE> bridge = BluetoothLE::instance;
    if (!object->IsShown() || !bridge) return;
    if (!dotAnimation) StartRoutine(AnimateDots());
    bridge->ShowRememberedDevices();
    CreateButtonList(b_bluetoothToggle ? bridge->GetDeviceList(true) : Entries(), true);
}

// Trims and spawns at the back, so rows that stay keep their index and their old entry until the
// caller writes a new one. Going from 5 rows to 3 destroys indices 4 and 3.
void DeviceHandler::Resize(Rows& rows, size_t count, Ref<Object> rowTemplate) {
    for (; rows.size() > count; rows.pop_back()) PoolManager::Destroy(rows.back()->object);
    while (rows.size() < count) {
        rows.push_back(PoolManager::Spawn(rowTemplate)->Get<DeviceRow>());
        rows.back()->object->BringToFront();
    }
    for (const Ref<DeviceRow>& row : rows) DeviceRow::WriteStatus(row->status, BluetoothLE::NOT_CONNECTED);
}

// keyOf cuts the strength off, so that an entry stays equal from one reading to the next and can
// be compared with the remembered rows.
void DeviceHandler::CreateButtonList(const Entries& buttonList, bool withSignalStrength) {
    if (!scanning) return;
    auto keyOf = [&](const std::string& entry) {
        return withSignalStrength ? DeviceEntry::WithoutStrength(entry) : entry;
    };
    Entries strangers = buttonList;
    std::erase_if(strangers, [&](const std::string& entry) { return IsRemembered(keyOf(entry)); });

    Resize(createdButton, strangers.size(), buttonPrefab);
    for (size_t i = 0; i < strangers.size(); ++i) {
        Ref<DeviceRow> row = createdButton[i];
        const std::string entry = keyOf(strangers[i]);
        // The exchange stores the new entry and returns the old one. If the list A, B becomes B,
        // row 0 changes from A to B and must not keep A's samples.
        if (std::exchange(row->entry, entry) != entry) row->meter->ForgetSamples();
        row->title->text = NameWithId(row->entry);
        row->detail->text = DeviceEntry::Address(row->entry);
        if (withSignalStrength) ShowStrength(row, strangers[i]);
    }
    SortPulvexBandButtonsViaProximity();
}

// Refreshes rows that exist already and passes over entries without one, as adding rows is left to
// CreateButtonList.
void DeviceHandler::UpdateButtonList() {
    if (!scanning) return;
    for (const std::string& found : BluetoothLE::instance->GetDeviceList(true)) {
        auto isIts = [&](Ref<DeviceRow> row) { return row->entry == DeviceEntry::WithoutStrength(found); };
        if (auto row = std::ranges::find_if(createdButton, isIts); row != createdButton.end())
            ShowStrength(*row, found);
    }
    SortPulvexBandButtonsViaProximity();
}

void DeviceHandler::CreateConnectBeforeButtonList(const Entries& buttonList) {
    const bool holdsNone = buttonList.size() == 1 && !DeviceEntry::IsHeadband(buttonList[0]);
    const size_t count = holdsNone ? 0 : buttonList.size();
    Resize(connectedBeforeButton, count, buttonConnectPrefab);
    for (size_t i = 0; i < count; ++i) ShowRemembered(connectedBeforeButton[i], buttonList[i]);
    UpdateColor();

    // The holder keeps the height of one row even when empty. With a buttonHeight of 136, no row
    // or one gives 136, and three give 408.
    listHolderConnected->size.y = static_cast<float>(std::max<size_t>(count, 1)) * buttonHeight;
    bottomPanel->at.y = bottomPanelOffsetY - listHolderConnected->size.y;
    myScroll->content->size.y = bannerContentSize + ROW_ROOM * static_cast<float>(count);
}

void DeviceHandler::ShowRemembered(Ref<DeviceRow> row, const std::string& entry) const {
    const std::string address = DeviceEntry::Address(entry);
    row->entry = entry;
    row->title->text = DeviceEntry::Name(entry);
    row->detail->text = checkUUIDMAC(address) ? DeviceEntry::ShortId(returnMCUID(address)) : address;
}

bool DeviceHandler::IsRemembered(const std::string& entry) const {
    return std::ranges::any_of(connectedBeforeButton, [&](Ref<DeviceRow> row) { return row->entry == entry; });
}

// Brings tmpObj to the first row by trading entries, not by moving objects: A, B, C with tmpObj C
// becomes C, B, A. The caller gets the first row's status to write to, or null when no row holds
// tmpObj.
Ref<Label> DeviceHandler::ConnectedButtonStatus(const std::string& tmpObj) {
    for (const Ref<DeviceRow>& row : connectedBeforeButton) {
        if (row->entry != tmpObj) continue;
        Ref<DeviceRow> first = connectedBeforeButton.front();
        ShowRemembered(row, std::string(first->entry));
        ShowRemembered(first, tmpObj);
        DeviceRow::WriteStatus(row->status, BluetoothLE::NOT_CONNECTED);
        row->colorButton->color = Color::White;
        return first->status;
    }
    return nullptr;
}

// Connected wins over in range, so a connected row is green even when tmpList lacks it. Entries
// are compared whole.
void DeviceHandler::UpdateColorButton(const Entries& tmpList) {
    for (const Ref<DeviceRow>& row : connectedBeforeButton) {
        const bool inRange = std::ranges::count(tmpList, row->entry) > 0;
        row->colorButton->color = row->ShowsConnected() ? GREEN : inRange ? BLUE : Color::White;
    }
}
