/*
 * Takes over the back key from the menu while the panel is shown, and hands it back afterwards.
 * Close() only hides the object; the tidying is left to WhenHidden(), so it does not depend on who
 * hid it.
 */
#include "headband/displays/panel/eeg_panel_exit.h"

#include "headband/displays/panel/cognilux.h"
#include "headband/recorder/generic_play_pause_button.h"
#include "shell/menu/menu_panels.h"
#include "shell/navigation/esc_button_handler.h"

void EEGPanelExit::Close() {
    if (!recorder->IsFiling()) object->Hide();
}

void EEGPanelExit::WhenShown() {
    EscButtonHandler::EscFunction += {this, &EEGPanelExit::Close};
    MenuPanels::Instance()->Unsub();
}

void EEGPanelExit::WhenHidden() {
    // Hidden with its tab, it must not come back with it.
    object->Hide();
    for (const Ref<Object>& other : entry->hideList) other->Show();
    EscButtonHandler::EscFunction -= {this, &EEGPanelExit::Close};
    const auto menu = MenuPanels::Instance();
    // The menu is subscribed only if its handler is not in the list yet.
    if (menu && !EscButtonHandler::EscFunction.Contains({menu, &MenuPanels::GoBackToGamesPanel})) menu->Sub();
}
