#pragma once

#include "engine/core/object.h"

class Button;
class MenuPanels;

/// The frame of the main menu.
struct TabBar {
    static constexpr float HEIGHT = 144;

    Ref<MenuPanels> menu;
    Ref<Button> gamesButton;
    /// Empty panels that fill the screen above the bar. All but the first are hidden, and so are created when first
    /// opened.
    Ref<Object> games;
    Ref<Object> progress;
    Ref<Object> settings;
    Ref<Object> training;
    Ref<Object> about;
};

TabBar AddTabBar(Ref<Object> parent);
