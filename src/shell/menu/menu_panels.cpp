/*
 * Switches between the menu's tabs and the about panel, and lets Escape lead back to the games.
 * The starting tab is opened from the first `AfterFrame`, not on creation. `UpdatePanels` does the
 * switching and subscribes to Escape on leaving the games tab; `GoBackToGamesPanel` ends that
 * subscription.
 */
#include "shell/menu/menu_panels.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/input/input.h"
#include "shell/colors/set_image_color_button_menu.h"
#include "shell/menu/menu_button_state.h"
#include "shell/navigation/esc_button_handler.h"

Ref<MenuPanels> MenuPanels::Instance() {
    if (!m_Instance) Log::Info("An instance of MenuPanels is needed but there is none.");
    return m_Instance;
}

void MenuPanels::WhenCreated() {
    m_Instance = this;
    started = startingPanel;
    Get<SetImageColorButton_Menu>()->SetButton(startingPanel);
}

void MenuPanels::AfterFrame() {
    if (Input::KeyHeld(Key::Escape) && aboutPanel->IsShown() && !IsPopUpShown()) {
        // Its release would find the chain empty and send the app to the background.
        Input::Consume(Key::Escape);
        GoBackToGamesPanel();
    }
    if (started <= TRAINING_TAB) OpenStartTab();
}

void MenuPanels::OpenStartTab() {
    // `STARTED` has to be greater than `TRAINING_TAB`, or the test in `AfterFrame` would pass
    // again in the next frame.
    int tab = std::exchange(started, STARTED);
    if (blankPanel && tab != SETTINGS_TAB) blankPanel->SetActive(tab == GAMES_TAB);
    if (tab == GAMES_TAB || tab == TRAINING_TAB) UpdatePanels(tab);
}

void MenuPanels::UpdatePanels(int panelId) {
    // Going from one other tab to the next must not subscribe twice.
    if (panelId != GAMES_TAB && !b_SubscribeOnce) Sub();
    if (panelId == PROGRESS_TAB) {
        if (GaugePanel) GaugePanel->Show();
        if (GraphPanel) GraphPanel->Hide();
    }
    aboutPanel->Hide();
    for (int i = 0; i < std::ssize(buttons); ++i) {
        // Selecting a button that has a start scene also starts it, as this is no reset.
        buttons[i]->UpdateState(i == panelId, false);
        panels[i]->Hide();
        if (i == panelId) panels[i]->Show();
    }
}

void MenuPanels::OpenAbout() {
    // `NO_TAB` matches no index, so all tabs are hidden. This comes before `Show`, since
    // `UpdatePanels` hides the about panel too.
    UpdatePanels(NO_TAB);
    Get<SetImageColorButton_Menu>()->SetButton(-1);
    aboutPanel->Show();
}

void MenuPanels::GoBackToGamesPanel() {
    // While a pop-up is open, the tab and the subscription both stay as they are.
    if (IsPopUpShown()) return;
    UpdatePanels(GAMES_TAB);
    Get<SetImageColorButton_Menu>()->SetButton(GAMES_TAB);
    Unsub();
}

bool MenuPanels::IsPopUpShown() const {
    return std::ranges::any_of(popupPanels, [](const Ref<Object>& panel) { return panel && panel->IsShown(); });
}

void MenuPanels::Sub() {
    EscButtonHandler::EscFunction += {this, &MenuPanels::GoBackToGamesPanel};
    b_SubscribeOnce = true;
}

void MenuPanels::Unsub() {
    EscButtonHandler::EscFunction -= {this, &MenuPanels::GoBackToGamesPanel};
    b_SubscribeOnce = false;
}
