/*
 * Offers the headband's tip when shown, and stores the user's wish to see no more of it.
 */
#include "gameframework/pause/head_gear_help.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/toggle.h"
#include "engine/layout/layout_item.h"
#include "gameframework/game/game_headband.h"
#include "records/database_handler.h"
#include "records/rows/user_profile.h"

void HeadGear_Help::WhenShown() {
    bool offered = !GameHeadband::IsConnected();
    bandObj->alpha = offered ? 1 : 0;
    // Input goes off together with the alpha, so that the unseen panel takes no clicks.
    bandObj->interactable = bandObj->blocksInput = offered;
    Get<LayoutItem>()->leftOut = !offered;
    if (!offered) return;

    auto profile = DatabaseHandler::instance ? DatabaseHandler::instance->QueryUserProfile() : std::nullopt;
    // Without a database or a profile the toggle counts as unticked, so the tip opens.
    toggle->isOn = profile && profile->b_donotShow;
    if (!toggle->isOn) SetHelp(true);
}

void HeadGear_Help::UpdateHeadGearHelp() {
    if (DatabaseHandler::instance) DatabaseHandler::instance->UpdateUserHeadGearHelp(toggle->isOn);
    if (toggle->isOn) SetHelp(false);
}
