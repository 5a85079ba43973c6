/*
 * Builds the main menu's frame: a bar of tabs at the bottom and, above it, a panel for each tab
 * and one for the about page. Every tab is entered at the same index in the lists of the layout,
 * the colouring and `MenuPanels`, and its clicks carry that index. The returned `TabBar` hands the
 * empty panels and the games button to the code that fills the tabs.
 */
#include "shell/menu/scene/tab_bar.h"

#include "engine/canvas/screen.h"
#include "engine/controls/button.h"
#include "shell/colors/set_image_color.h"
#include "shell/colors/set_image_color_button_menu.h"
#include "shell/colors/set_text_color.h"
#include "shell/kit/kit.h"
#include "shell/menu/menu_button_state.h"
#include "shell/menu/menu_panels.h"
#include "shell/menu/static_button_alignment.h"
#include "shell/regional/tarvel_bottom_tab.h"

namespace {

// The name is used in several ways: for "Settings" the cell is "TabSettings", the caption's key
// "Menu_Settings" and the panel "SettingsPanel". Changing it changes all three.
struct TabRow {
    const char* name;
    const char* icon;
};

// The order must match the `_TAB` constants of `MenuPanels`: games 0, progress 1, settings 2,
// training 3.
constexpr TabRow TABS[] = {
    {"Games", "games"}, {"Progress", "progress"}, {"Settings", "settings"}, {"Training", "training"}};
/// With less, the pill of a long caption would reach its neighbour's text.
constexpr float NARROWEST_TAB = 360;

/// The whole cell takes the tap; the pill is as wide as its caption needs.
Ref<Button> AddTab(Ref<Object> bar, const TabRow& row) {
    // It is made a string so that it can be joined to the prefixes below.
    std::string name = row.name;
    auto cell = bar->AddChild("Tab" + name, {.anchors = Anchors::LeftEdge, .pivot = Vec2(0.5f)});
    auto pill = AddRow(cell, "Pill", {.size = {0, 104}}, {.spacing = 16, .padding = {.left = 36, .right = 40}});
    auto ground = pill->Add<Picture>();
    ground->radius = Picture::ROUND;
    // The pill starts clear and is tinted later through the bar's `buttonList`, so only a chosen
    // tab shows it.
    ground->color = Color::Clear;
    auto icon = AddIcon(pill, "Icon", row.icon, Palette::TextLight);
    auto caption = AddText(pill, "Text", "Menu_" + name, TypeStyle::Strong.Sized(34).In(Palette::TextLight));

    auto state = cell->Add<MenuButtonState>();
    state->imageColor = icon->object->Add<SetImageColor>();
    state->textColor = caption->object->Add<SetTextColor>();
    // Icon and caption share one pair of colours, the second of which is dark enough to be read on
    // the white pill.
    state->imageColor->colors = state->textColor->colors = {Palette::TextLight, Palette::BaseDark};
    return cell->Add<Button>();
}

/// A thread runs along the bar's upper edge, and the app's name stands at its left end. Gives the name.
Ref<Object> AddTabLogo(Ref<Object> bar) {
    // The component keeps the line and the logo, along with the path of a second logo picture that
    // it can show instead.
    auto tab = bar->Add<TarvelBottomTab>();
    tab->tabLine =
        AddShape(bar, "TabLine", Palette::Base, 0, {.size = {3840, Measure::THREAD}, .anchors = Anchors::Top})->object;
    tab->tarvelLogo =
        AddPicture(bar, "TabLogo", "shell/regional/art/tab_logo.svg", {.size = {288, 96}, .anchors = Anchors::Left});
    // The logo is only decoration and must not catch touches meant for what lies beneath it.
    tab->tarvelLogo->takesTouches = false;
    tab->tarvelSprite_cn = "shell/regional/art/tab_logo_cn.svg";
    return tab->tarvelLogo->object;
}

}  // namespace

TabBar AddTabBar(Ref<Object> parent) {
    // The bottom margin equals the bar's height, so no panel reaches under the bar.
    auto pages = parent->AddChild("Panels", Filling({.bottom = TabBar::HEIGHT}));
    auto addPanel = [&](const std::string& name) {
        auto panel = pages->AddChild(name + "Panel", Filling());
        // Each panel is hidden as soon as it is made, before anything is put into it, so its
        // content is not created until the panel is first shown.
        panel->Hide();
        return panel;
    };
    auto bar = AddBox(parent, "TabBar", Palette::Deep, 0, {.size = {0, TabBar::HEIGHT}, .anchors = Anchors::BottomEdge})
                   ->object;
    auto colors = bar->Add<SetImageColorButton_Menu>();
    colors->buttonColor = {Color::Clear, Palette::White};
    auto alignment = bar->Add<StaticButtonAlignment>();
    // The cells are laid out again whenever the screen changes its size.
    Screen::resized += {alignment, &StaticButtonAlignment::UpdateLayout};
    auto menu = bar->Add<MenuPanels>();

    // The index of the row is passed on with each click and is also the position in all four
    // lists, so every pass has to add to each of them.
    for (int tab = 0; tab < std::ssize(TABS); ++tab) {
        auto button = AddTab(bar, TABS[tab]);
        button->clicked += {menu, &MenuPanels::UpdatePanels, tab};
        button->clicked += {colors, &SetImageColorButton_Menu::SetButton, tab};
        alignment->Arr_Buttons.push_back(button->object);
        // The pill is found by the name that `AddTab` gives it, so the two must be kept the same.
        colors->buttonList.push_back(button->object->Find("Pill")->Get<Picture>());
        menu->buttons.push_back(button->Get<MenuButtonState>());
        menu->panels.push_back(addPanel(TABS[tab].name));
    }
    // The logo's object is handed to the alignment as the `leader` of the row of cells.
    alignment->leader = AddTabLogo(bar);
    alignment->leastCell = NARROWEST_TAB;
    // The about panel stays out of `panels`, since it has no tab and no button in the bar.
    menu->aboutPanel = addPanel("About");
    // Of all the panels only this one is shown, so the games tab is there from the start.
    menu->panels[MenuPanels::GAMES_TAB]->Show();
    auto gamesButton = menu->buttons[MenuPanels::GAMES_TAB]->Get<Button>();
    // The games button gets one more listener than the others: it takes the menu out of the
    // back-key chain, as there is no tab to return to from the games.
    gamesButton->clicked += {menu, &MenuPanels::Unsub};

    return {.menu = menu,
            .gamesButton = gamesButton,
            .games = menu->panels[MenuPanels::GAMES_TAB],
            .progress = menu->panels[MenuPanels::PROGRESS_TAB],
            .settings = menu->panels[MenuPanels::SETTINGS_TAB],
            .training = menu->panels[MenuPanels::TRAINING_TAB],
            .about = menu->aboutPanel};
}
