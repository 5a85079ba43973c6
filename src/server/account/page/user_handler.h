#pragma once

#include "engine/core/component.h"

class AccountHandler;
class ControlSettingButtonClicks;
class MenuPanels;
class SetImageColorButton_Menu;

/// Opens the account page from the main menu. Its object stays shown whichever tab is open.
class UserHandler : public Component {
public:
    Ref<MenuPanels> menu;
    Ref<SetImageColorButton_Menu> buttonlist;
    Ref<ControlSettingButtonClicks> settingPanel;
    Ref<AccountHandler> accHandler;

    Routine ShowAccountPage();
};

/// Adds one to the tab bar, and its button to the top left corner of `parent`.
void AddUserButton(Ref<Object> parent, Ref<MenuPanels> menu, Ref<ControlSettingButtonClicks> settings);
