#include "server/account/page/user_handler.h"

#include "server/account/page/account_handler.h"
#include "shell/colors/set_image_color_button_menu.h"
#include "shell/kit/kit.h"
#include "shell/menu/menu_panels.h"
#include "shell/settings/control_setting_button_clicks.h"

Routine UserHandler::ShowAccountPage() {
    menu->UpdatePanels(MenuPanels::SETTINGS_TAB);
    buttonlist->SetButton(MenuPanels::SETTINGS_TAB);
    settingPanel->OnClickCheck(ControlSettingButtonClicks::ACCOUNT);
    co_await NextFrame();
    accHandler->OnScrollDown();
}

void AddUserButton(Ref<Object> parent, Ref<MenuPanels> menu, Ref<ControlSettingButtonClicks> settings) {
    auto handler = menu->object->Add<UserHandler>();
    handler->menu = menu;
    handler->buttonlist = menu->Get<SetImageColorButton_Menu>();
    handler->settingPanel = settings;
    handler->accHandler = settings->object->GetBelow<AccountHandler>();
    auto button = AddBead(parent, "UserButton", "account", {.at = {64, -48}, .anchors = Anchors::TopLeft},
                          ButtonColors::White, ButtonLook::SILENT);
    button->clicked += {handler, &UserHandler::ShowAccountPage};
}
