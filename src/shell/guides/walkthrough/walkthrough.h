#pragma once

#include "engine/core/object.h"

class MenuPanels;

/// Adds "MainMenuGuide" at rest, with its mascot, bubbles and blockers.
void AddWalkthrough(Ref<Object> parent, Ref<MenuPanels> menu);
