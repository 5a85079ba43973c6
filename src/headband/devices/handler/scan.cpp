/*
 * Runs a timed scan and decides what the page shows when it ends. StartScan puts the page into its
 * searching state and starts Scan, which waits frame by frame, clears scanning and hands over to
 * ShowScanOutcome. Until then the results are dimmed and take no input. SwitchProximityScanning
 * swaps the headers and graphics of the two modes.
 */
#include <algorithm>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/layout/layout_item.h"
#include "headband/bluetooth_le.h"
#include "headband/devices/device_handler.h"
#include "headband/devices/device_row.h"
#include "headband/devices/strength_level_ui.h"
#include "shell/popups/main_pop_up_handler.h"

namespace {

constexpr float SCAN_SECONDS = 5;
/// Of the rows while they may still change places.
constexpr float UNSETTLED_ALPHA = 0.5f;

}  // namespace

// The index is the number found, capped at 2, so 5 headbands show the third text.
void DeviceHandler::ScanMode::ShowSubheader(int headbands) const {
    for (int i = 0; i < std::ssize(subheaders); ++i) subheaders[i]->SetActive(i == std::min(headbands, 2));
}

void DeviceHandler::StartScan() {
    // CreateButtonList and UpdateButtonList return at once while this is false.
    scanning = true;
    BluetoothLE::instance->clearDeviceList();
    selectDeviceText->Hide();
    noDeviceFoundText->Hide();
    noDeviceFoundInProximityText->Hide();
    searchText->Show();
    rescanButton->object->Hide();
    proximityScanningBtn->Hide();
    scanResults->alpha = UNSETTLED_ALPHA;
    scanResults->blocksInput = false;
    Mode().title->Show();
    Mode().ShowSubheader(0);
    // An earlier scan still waiting would clear scanning before the new five seconds are over.
    StopRoutines<&DeviceHandler::Scan>();
    StartRoutine(Scan());
}

void DeviceHandler::ClickRescanButton() { rescanButton->Click(); }

// Leaving page_3 ends the wait early. Scanning is cleared all the same, but no outcome is shown.
Routine DeviceHandler::Scan() {
    for (float time = 0; time < SCAN_SECONDS && page_3->IsActive(); time += Clock::FrameTime()) co_await NextFrame();
    scanning = false;
    if (page_3->IsActive()) ShowScanOutcome();
}

void DeviceHandler::ShowScanOutcome() {
    SortPulvexBandButtonsViaProximity();
    // Sorting has just refreshed pulvexbandsDetected. With 4 rows, 2 of them with a reading, a
    // proximity scan finds 2 and a normal one 4.
    const int found = proximityScanning ? pulvexbandsDetected : static_cast<int>(createdButton.size());
    rescanButton->object->Show();
    scanResults->alpha = 1;
    scanResults->blocksInput = true;
    searchText->Hide();
    Mode().ShowSubheader(found);

    noDeviceFoundInProximityText->SetActive(proximityScanning && found == 0);
    selectDeviceText->SetActive(found > 0);
    if (proximityScanning) return;
    noDeviceFoundText->SetActive(found == 0);
    normal.title->SetActive(found == 0);
    proximityScanningBtn->SetActive(found > 1);
    if (found == 0) MainPopUpHandler::Request(&MainPopUpHandler::DisplayErrorDevice);
}

void DeviceHandler::SwitchProximityScanning(bool enable) {
    proximityScanning = enable;
    for (const ScanMode* mode : {&normal, &proximity}) {
        mode->header->SetActive(mode == &Mode());
        mode->graphic->SetActive(mode == &Mode());
    }
    Mode().title->Show();
    Mode().ShowSubheader(0);
    if (!enable) return;
    proximityScanningBtn->Hide();
    SearchNewList();
}

// Sorts a copy, since CreateButtonList matches createdButton with entries by index. Strengths 1,
// 3, 2 are sent to the back as 1, 2, 3, so the strongest ends up furthest back.
void DeviceHandler::SortPulvexBandButtonsViaProximity() {
    Rows rows = createdButton;
    std::ranges::stable_sort(rows, {}, [](Ref<DeviceRow> row) { return row->meter->StrengthLevel; });
    pulvexbandsDetected = 0;
    for (const Ref<DeviceRow>& row : rows) {
        const bool hasReading = row->meter->StrengthLevel > StrengthLevelUI::NO_READING;
        const bool shown = hasReading || !proximityScanning;
        // A hidden row needs both: the scale makes it vanish, and leftOut closes the gap it would
        // leave in the layout.
        row->object->SetScale(shown ? 1 : 0);
        row->Get<LayoutItem>()->leftOut = !shown;
        if (!hasReading) continue;
        row->object->SendToBack();
        ++pulvexbandsDetected;
    }
}
