/*
 * Puts the account button with the user's name into the main menu and leads from it to the account
 * page. AddUserButton ties one handler to the menu, the settings and the button. From then on
 * EveryFrame copies the name from the profile to the label, and a click runs ShowAccountPage.
 */
#include "server/account/page/user_handler.h"

#include <utility>

#include "engine/text/strings.h"
#include "server/account/page/account_handler.h"
#include "server/guest.h"
#include "server/profile.h"
#include "shell/colors/set_image_color_button_menu.h"
#include "shell/kit/kit.h"
#include "shell/menu/menu_panels.h"
#include "shell/settings/control_setting_button_clicks.h"

namespace {

constexpr float WIDEST_NAME = 380;
/// In characters; more never fit.
constexpr int LONGEST_NAME = 60;

}  // namespace

Routine UserHandler::ShowAccountPage() {
    menu->UpdatePanels(MenuPanels::SETTINGS_TAB);
    buttonlist->SetButton(MenuPanels::SETTINGS_TAB);
    settingPanel->OnClickCheck(ControlSettingButtonClicks::ACCOUNT);
    // The scroll comes a frame after the tab and its account panel were switched to.
    co_await NextFrame();
    accHandler->OnScrollDown();
}

// A guest may sign up, and a name may change, while the menu is open.
void UserHandler::EveryFrame() {
    const Ref<Profile> profile = Profile::instance;
    if (!profile) return;
    const std::string name = IsGuestAddress(profile->d_email->m_Data) ? "" : profile->d_username->m_Data;
    // The exchange stores the new name and returns the old one, so the measuring below runs once
    // for each change.
    if (std::exchange(shownName, name) == name) return;
    userName->text = name;
    // The full name is tried first, then 60 characters with an ellipsis, then 59, until the text
    // is at most 380 wide.
    for (int length = LONGEST_NAME; userName->PreferredSize().x > WIDEST_NAME; --length) {
        userName->text = Strings::Slice(name, 0, length) + "…";
    }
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
    handler->userName = AddValue(button->object, "UserName", "", TypeStyle::Body.Left().OneLine(),
                                 {.at = {28, 0}, .size = {0, 96}, .anchors = Anchors::Right, .pivot = Vec2(0, 0.5f)});
    handler->userName->richText = false;
    // The name hangs to the right of the bead, outside its area.
    handler->userName->takesTouches = true;
}
