#include "gameframework/hud/headband_switch.h"

#include "engine/controls/button.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"

void HeadbandSwitch::EveryFrame() {
    bead->SetActive(hasStream && GameHeadband::IsConnected());
    // What is open can be closed in any case.
    bead->Get<Button>()->interactable = GameHeadband::IsWorn() || hud->EEGGraphs->IsActive();
    if (!GameHeadband::IsConnected() && hud->EEGGraphs->IsActive()) hud->ToggleEEG();
}
