#pragma once

#include "engine/core/object.h"

class ControlSettingButtonClicks;
struct AppScreen;

/// Fills the settings tab with the pages that the rooms offer: sound, language, account and device.
Ref<ControlSettingButtonClicks> AddSettingsPages(Ref<Object> tab, const AppScreen& screen);
