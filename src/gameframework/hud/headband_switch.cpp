#include "gameframework/hud/headband_switch.h"

#include "engine/controls/button.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"

void HeadbandSwitch::EveryFrame() {
    bead->SetActive(hasStream && GameHeadband::IsConnected());
    // What is open can be closed in any case.
    bead->Get<Button>()->interactable = GameHeadband::IsWorn() || hud->EEGGraphs->IsActive();
    if (!GameHeadband::IsConnected()) {
        ShowGraphs(false);
        hasOpenedGraphs = false;
    } else if (opensGraphs && !hasOpenedGraphs && GameHeadband::IsWorn()) {
        ShowGraphs(true);
        // Their names fill the seconds in which the first bars come.
        hud->Legend();
        hasOpenedGraphs = true;
    }
}

void HeadbandSwitch::ShowGraphs(bool shown) {
    if (hud->EEGGraphs->IsActive() != shown) hud->ToggleEEG();
}
