#pragma once

#include <string>

#include "engine/core/object.h"

class MenuPanels;

/// What a tab shows while it has nothing to show: the mark with its icon on a bead, a heading and one sentence, by
/// their keys.
void AddEmptyState(Ref<Object> panel, const std::string& icon, const std::string& heading, const std::string& text);

void AddAboutPage(Ref<Object> panel, Ref<MenuPanels> menu);
