/*
 * Builds the settings tab and wires its taps. The thread holds the dots, the buttons and the empty
 * Middle that is the movers' target; the pages and the badge lie beside it in the tab. The
 * control's lists are filled in the order of SETTINGS, so a type such as SOUND finds its home,
 * button, caption and page by the same index. A tap goes both to the control, which opens the
 * page, and to the button's mover.
 */
#include "shell/settings/scene/settings_tab.h"

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/screen.h"
#include "shell/kit/kit.h"
#include "shell/settings/control_setting_button_clicks.h"
#include "shell/settings/scene/settings_card.h"
#include "shell/settings/selected_button_to_target_setting.h"

namespace {

using Control = ControlSettingButtonClicks;

// The four x values pair up around the middle, 0.28125 with 0.71875 and 0.1146 with 0.8854, which
// leaves the centre clear for the open button.
struct SettingRow {
    // Also part of the object names and of the text key, as in Settings_Sound, so a new name needs
    // a matching key.
    const char* name;
    const char* icon;
    /// The button's place, as a share of the screen's width.
    float x;
};

/// By the type of setting.
constexpr SettingRow SETTINGS[] = {{"Sound", "sound", 0.71875f},
                                   {"Language", "language", 0.8854f},
                                   {"Account", "account", 0.1146f},
                                   {"Device", "headband", 0.28125f}};

Ref<Object> AddThread(Ref<Object> tab, Ref<Control> control) {
    auto thread = AddShape(tab, "Thread", Palette::Base, 0,
                           {.at = {0, -SettingsMeasure::THREAD_Y},
                            .size = {0, Measure::THREAD},
                            .anchors = Anchors::TopEdge,
                            .pivot = Vec2(0.5f)})
                      ->object;
    // The anchors are shares of the width, so a dot moves when the screen is resized. Dots and
    // buttons are both children of the thread, which lets UpdateLayout copy local positions from
    // one to the other.
    for (const SettingRow& setting : SETTINGS) {
        const Placement place{.size = {24, 24}, .anchors = Anchors::At(setting.x, 0.5f), .pivot = Vec2(0.5f)};
        control->homes.push_back(AddShape(thread, "Dot", Palette::Base, Picture::ROUND, place)->object);
    }
    // Sits on the thread, so its opacity covers the dots and the buttons alike.
    control->buttongrp = thread->Add<OpacityGroup>();
    return thread;
}

// Must be called for the types in rising order, since it appends to lists read by type.
Ref<SelectedButtonToTarget_Setting> AddSettingButton(Ref<Object> thread, Ref<Control> control, int type) {
    const std::string name = SETTINGS[type].name;
    auto button = AddBead(thread, name + "Button", SETTINGS[type].icon, {.size = {148, 148}}, ButtonColors::White,
                          ButtonLook::SILENT);
    auto look = button->Get<ButtonLook>();
    look->edge->object->at.y = -6;
    auto caption = AddText(button->object, "Caption", "Settings_" + name,
                           TypeStyle::Body.OneLine().In(ButtonColors::White.ink), {.at = {0, -119}, .size = {232, 56}});
    control->Arr_MenuButtons.push_back(button->object);
    control->circleButton.push_back(look);
    control->hideButtons.push_back(caption->object);

    auto mover = button->object->Add<SelectedButtonToTarget_Setting>();
    button->clicked += {control, &Control::OnClickCheck, type};
    button->clicked += {mover, &SelectedButtonToTarget_Setting::OnClickedButton};
    return mover;
}

/// The language in use, on the rim of the button in the middle.
Ref<Object> AddLanguageBadge(Ref<Object> tab) {
    auto badge = AddShape(tab, "LanguageBadge", Palette::White, Picture::ROUND,
                          {.at = {112, -SettingsMeasure::THREAD_Y - 48},
                           .size = {104, 104},
                           .anchors = Anchors::Top,
                           .active = false})
                     ->object;
    AddPicture(badge, "Flag", "shell/settings/art/en.svg", Filling(Margins::All(6)))->takesTouches = false;
    return badge;
}

}  // namespace

SettingsTab AddSettingsTab(Ref<Object> tab) {
    auto control = tab->Add<Control>();
    for (const SettingRow& setting : SETTINGS) {
        const std::string name = setting.name;
        control->Arr_MenuPanel.push_back(tab->AddChild(name + "Settings", {.anchors = Anchors::Fill, .active = false}));
    }
    auto thread = AddThread(tab, control);
    auto middle = thread->AddChild("Middle");
    auto badge = AddLanguageBadge(tab);
    auto blocker = AddWash(tab, "MoveBlocker", Color::Clear)->object;
    blocker->Hide();
    for (int type = 0; type < std::ssize(SETTINGS); ++type) {
        auto mover = AddSettingButton(thread, control, type);
        mover->TargetPos = middle;
        mover->languageButton = badge;
        mover->blocker = blocker;
    }
    // The buttons hold copies of the homes' positions, which go stale when the width changes.
    Screen::resized += {control, &Control::UpdateLayout};
    return {.control = control, .languageBadge = badge};
}

Ref<Object> SettingsTab::Page(int type) const { return control->Arr_MenuPanel[type]; }

// Hands out the event of the button's own mover, so handlers are added to it directly. Like Page,
// it takes a type from 0 to 3.
Event<>& SettingsTab::Opened(int type) const {
    return control->Arr_MenuButtons[type]->Get<SelectedButtonToTarget_Setting>()->arrived;
}
