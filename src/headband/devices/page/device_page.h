#pragma once

#include "engine/core/object.h"

class DeviceHandler;
class OpacityGroup;
struct AppScreen;

/// Fills `panel`, which covers the settings tab and is hidden at first, with the device page, and gives the scene the
/// bridge that drives it. `settingButtons` fade out while the page is expanded.
Ref<DeviceHandler> AddDevicePage(Ref<Object> panel, const AppScreen& screen, Ref<OpacityGroup> settingButtons);
