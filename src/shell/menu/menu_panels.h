#pragma once

#include <vector>

#include "engine/core/component.h"

class MenuButtonState;

/// Shows one of the main menu's tabs at a time, and lets the back key lead from any other to the games.
class MenuPanels : public Component {
public:
    static constexpr int GAMES_TAB = 0;
    static constexpr int PROGRESS_TAB = 1;
    static constexpr int SETTINGS_TAB = 2;
    static constexpr int TRAINING_TAB = 3;
    /// Deselects and hides every tab.
    static constexpr int NO_TAB = 5;
    /// What `started` is once the first tab has been opened.
    static constexpr int STARTED = 6;

    /// The tab that the next menu opens with: the games or the training.
    static inline int startingPanel = GAMES_TAB;

    /// The menu created last. That there is none is logged.
    static Ref<MenuPanels> Instance();

    std::vector<Ref<MenuButtonState>> buttons;
    std::vector<Ref<Object>> panels;
    /// Optional: shown when the menu opens with the games.
    Ref<Object> blankPanel;
    /// Optional: the two views of the progress tab, which opens with the first.
    Ref<Object> GaugePanel;
    Ref<Object> GraphPanel;
    /// While one of these is shown, the back key does not leave the tab.
    std::vector<Ref<Object>> popupPanels;
    Ref<Object> aboutPanel;
    /// The tab that is still to be opened.
    int started = STARTED;

    /// The tab's panel is shown anew even if it was on show.
    void UpdatePanels(int panelId);
    void OpenAbout();
    void GoBackToGamesPanel();
    /// Joins and leaves the back-key chain.
    void Sub();
    void Unsub();

    void WhenCreated() override;
    void AfterFrame() override;

private:
    bool IsPopUpShown() const;
    void OpenStartTab();

    static inline Ref<MenuPanels> m_Instance;

    bool b_SubscribeOnce = false;
};
