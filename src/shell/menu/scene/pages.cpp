/*
 * Fills the about page with a sheet: the logo and a column of texts and badges on the page, and
 * the version, the maker's logo and the way back on the deck below. Apart from the back button,
 * which calls the tabs' `MenuPanels`, nothing here reacts to input.
 */
#include "shell/menu/scene/pages.h"

#include "engine/controls/button.h"
#include "engine/platform/platform.h"
#include "shell/kit/kit.h"
#include "shell/localization/localize_text.h"
#include "shell/menu/menu_panels.h"
#include "shell/regional/edition.h"

// The menu must outlive no step here but be at hand already, as the back button is bound to it at
// once.
void AddAboutPage(Ref<Object> panel, Ref<MenuPanels> menu) {
    Panel sheet = AddPanel(panel, "Sheet", {.size = {1312, 808}}, {.deck = 168});
    AddLogo(sheet.page, "Logo", {.at = {184, 8}, .anchors = Anchors::Left, .pivot = Vec2(0.5f), .scale = 0.66f});

    // The left margin of 424 keeps the column clear of the logo, which is centred 184 units from
    // the page's left edge.
    auto column = AddColumn(sheet.page, "Column", Filling({.left = 424}), {.spacing = 24, .stretch = true});
    AddParagraph(column, "Heading", "Menu_About", TypeStyle::SmallTitle.Left());
    AddParagraph(column, "Text", "Menu_AboutText");
    auto badges = AddRow(column, "Badges", {.size = {0, 104}}, {.alignment = Anchors::Left});
    // One badge for each component, in the order of the enum, up to and including `Multitasking`.
    for (int i = 0; i <= static_cast<int>(TarvelComponent::Multitasking); ++i) {
        auto component = static_cast<TarvelComponent>(i);
        AddBadge(badges, NameOf(component), component, {.size = {88, 88}});
    }

    auto version = AddText(sheet.deck, "Version", "Menu_Version", TypeStyle::Caption.In(Palette::TextLight),
                           {.anchors = Anchors::Left})
                       ->Get<LocalizeText>();
    // The localized text contains this sign where the version belongs, so translations can place
    // the number freely.
    version->replaceText = "@";
    version->replacedText = Platform::AppVersion();
    AddMakerLogo(sheet.deck, {}, Palette::TextLight);
    auto back = AddButton(sheet.deck, "CloseAboutButton", "Common_Back", {.anchors = Anchors::Right},
                          {.icon = "back", .sound = ButtonLook::SILENT});
    back->clicked += {menu, &MenuPanels::GoBackToGamesPanel};
}
