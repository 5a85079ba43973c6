#pragma once

#include <string>

#include "engine/core/component.h"

class AccountHandler;
class ControlSettingButtonClicks;
class Label;
class MenuPanels;
class SetImageColorButton_Menu;

/// Tells in the main menu whose account is open, and opens its page. Its object stays shown whichever tab is open.
class UserHandler : public Component {
public:
    Ref<MenuPanels> menu;
    Ref<SetImageColorButton_Menu> buttonlist;
    Ref<ControlSettingButtonClicks> settingPanel;
    Ref<AccountHandler> accHandler;
    /// Empty for a guest.
    Ref<Label> userName;

    Routine ShowAccountPage();

    void EveryFrame() override;

private:
    /// In full.
    std::string shownName;
};

/// Adds one to the tab bar, and its button to the top left corner of `parent`.
void AddUserButton(Ref<Object> parent, Ref<MenuPanels> menu, Ref<ControlSettingButtonClicks> settings);
