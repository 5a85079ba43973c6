/*
 * Decides which settings panel is open and keeps its button in the middle. OnClickCheck records
 * the type in openType and shows that panel; AfterFrame compares the record with
 * CurrentMiddleButton and moves the button in at once when no tap has done so. The static b_wait
 * holds both back while a button is travelling, and UpdateLayout clears it.
 */
#include "shell/settings/control_setting_button_clicks.h"

#include "engine/canvas/opacity_group.h"
#include "engine/input/input.h"
#include "shell/kit/button_look.h"
#include "shell/settings/selected_button_to_target_setting.h"
#include "shell/usage/analytics_event.h"

namespace {

constexpr ScreenPage PAGES[] = {ScreenPage::Menu_Setting_Sound, ScreenPage::Menu_Setting_Language,
                                ScreenPage::Menu_Setting_Account, ScreenPage::Menu_Setting_Device};

}  // namespace

void ControlSettingButtonClicks::WhenShown() {
    ShowButtonGroup();
    if (openType == NONE) OnClickCheck(SOUND);
}

void ControlSettingButtonClicks::WhenHidden() {
    // Left in mid-move, the tab forgets its open panel, so the next WhenShown finds NONE and opens
    // Sound.
    if (b_wait) OnClickResetAll();
}

void ControlSettingButtonClicks::WhenStarted() { Input::SetMultiTouch(false); }

void ControlSettingButtonClicks::OnClickCheck(int type) {
    if (b_wait || type < 0 || type >= std::ssize(PAGES)) return;
    OnClickSwappingToMiddle(type);
    AnalyticsEvent::instance()->ScreenEvent(PAGES[type]);
}

void ControlSettingButtonClicks::OnClickResetAll() {
    ShowButtonGroup();
    ClosePanel();
    UpdateLayout();
}

void ControlSettingButtonClicks::UpdateLayout() {
    for (const auto& button : Arr_MenuButtons) button->Get<SelectedButtonToTarget_Setting>()->OnClickedReset();
    // Pairs a home with the button of the same index, so there must be at least as many buttons as
    // homes.
    for (size_t i = 0; i < homes.size(); ++i) Arr_MenuButtons[i]->SetLocalPosition(homes[i]->LocalPosition());
    b_wait = false;
}

void ControlSettingButtonClicks::AfterFrame() {
    if (b_wait || openType == NONE || CurrentMiddleButton == Arr_MenuButtons[openType]) return;
    UpdateLayout();
    Ref<Object> button = Arr_MenuButtons[openType];
    button->Get<SelectedButtonToTarget_Setting>()->OnClickedInstant(button);
}

void ControlSettingButtonClicks::OnClickSwappingToMiddle(int type) {
    openType = type;
    // NONE is -1 and matches no index, so it hides every panel and brings back everything in
    // hideButtons.
    for (int i = 0; i < std::ssize(Arr_MenuPanel); ++i) {
        circleButton[i]->SetColors(i == type ? ButtonColors::Open : ButtonColors::White);
        hideButtons[i]->SetActive(i != type);
        if (i != type) Arr_MenuPanel[i]->Hide();
    }
    if (type != NONE) Arr_MenuPanel[type]->Show();
}

void ControlSettingButtonClicks::ShowButtonGroup() {
    buttongrp->object->Show();
    buttongrp->alpha = 1;
    buttongrp->interactable = true;
}
