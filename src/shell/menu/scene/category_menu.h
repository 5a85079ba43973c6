#pragma once

#include "engine/core/object.h"

class GamePanelManager;
class MenuButtonManager;

/// Adds "DynamicMenu", the five category beads on their thread, and makes it known to the two managers.
void AddCategoryMenu(Ref<Object> panel, Ref<MenuButtonManager> menu, Ref<GamePanelManager> views);
