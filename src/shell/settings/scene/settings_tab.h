#pragma once

#include "engine/core/object.h"

class ControlSettingButtonClicks;
struct AppScreen;

/// Fills the main menu's third tab: the thread with its four buttons, and their panels.
Ref<ControlSettingButtonClicks> AddSettingsTab(Ref<Object> tab, const AppScreen& screen);
