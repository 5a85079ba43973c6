#pragma once

#include "engine/core/event.h"
#include "engine/core/object.h"

class ControlSettingButtonClicks;

/// The main menu's third tab: the thread with its four buttons, and an empty page for each type of setting.
struct SettingsTab {
    Ref<ControlSettingButtonClicks> control;
    /// Holds the "Flag" of the language in use.
    Ref<Object> languageBadge;

    Ref<Object> Page(int type) const;
    /// Raised when the setting's button has arrived in the middle.
    Event<>& Opened(int type) const;
};

SettingsTab AddSettingsTab(Ref<Object> tab);
