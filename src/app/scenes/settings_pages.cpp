/*
 * Fills the settings tab page by page and returns the control that switches between the pages.
 * `AddSettingsTab` makes the empty pages; each is then given its content, and all but the sound
 * page also get something to do when they are opened.
 */
#include "app/scenes/settings_pages.h"

#include "headband/devices/device_handler.h"
#include "headband/devices/page/device_page.h"
#include "server/account/page/account_handler.h"
#include "server/account/page/account_page.h"
#include "shell/kit/kit.h"
#include "shell/settings/control_setting_button_clicks.h"
#include "shell/settings/scene/language_panel.h"
#include "shell/settings/scene/settings_tab.h"
#include "shell/settings/scene/sound_panel.h"

Ref<ControlSettingButtonClicks> AddSettingsPages(Ref<Object> tab, const AppScreen& screen) {
    using Type = ControlSettingButtonClicks;
    const SettingsTab settings = AddSettingsTab(tab);

    AddSoundPanel(settings.Page(Type::SOUND));

    // The panel is given the flag on the badge, which lies outside its own page.
    AddLanguagePanel(settings.Page(Type::LANGUAGE), settings.languageBadge->Find("Flag")->Get<Picture>());
    settings.Opened(Type::LANGUAGE) += {settings.languageBadge, &Object::Show};

    // The account and device pages share the control's one button group.
    auto account = AddAccountPage(settings.Page(Type::ACCOUNT), screen, settings.control->buttongrp);
    settings.Opened(Type::ACCOUNT) += {account, &AccountHandler::OnScrollDown};

    auto devices = AddDevicePage(settings.Page(Type::DEVICE), screen, settings.control->buttongrp);
    settings.Opened(Type::DEVICE) += {devices, &DeviceHandler::OnScrollDown};
    return settings.control;
}
