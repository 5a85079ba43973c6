/*
 * Switches a sheet between its score and its timeline, two parts on and two off, and keeps the
 * opening button matched to the game and to the headband's connection.
 */
#include "headband/displays/timeline/brain_gauge_panel_script.h"

#include "engine/controls/button.h"
#include "headband/bluetooth_le.h"
#include "headband/displays/timeline/round_stage_time_divider.h"
#include "shell/popups/basic_pop_up_handler.h"

void BrainGaugePanelScript::WhenShown() { openButton->object->SetActive(RoundStageTimeDivider::GameHasTimeline()); }

void BrainGaugePanelScript::EveryFrame() { openButton->interactable = BluetoothLE::IsConnected(); }

void BrainGaugePanelScript::setBrainGaugePanelActive() {
    // Checked here as well, since a tap arrives even while the button is not interactable.
    if (!BluetoothLE::IsConnected()) return BasicPopUpHandler::instance->DisplayMessageKeyOKPopUp("PopUp_BrainGraph");
    ShowTimeline(true);
}

void BrainGaugePanelScript::ShowTimeline(bool shown) {
    for (const Ref<Object>& part : {brainGaugePanel, backButton}) part->SetActive(shown);
    for (const Ref<Object>& part : {bottomPanel, currentScorePanel}) part->SetActive(!shown);
}
