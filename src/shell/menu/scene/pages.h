/*
 * Declares what fills the about panel and ties it to the menu.
 */
#pragma once

#include "engine/core/object.h"

class MenuPanels;

void AddAboutPage(Ref<Object> panel, Ref<MenuPanels> menu);
