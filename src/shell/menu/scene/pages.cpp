#include "shell/menu/scene/pages.h"

#include "engine/controls/button.h"
#include "engine/platform/platform.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/localization/localize_text.h"
#include "shell/menu/menu_panels.h"
#include "shell/regional/edition.h"

void AddEmptyState(Ref<Object> panel, const std::string& icon, const std::string& heading, const std::string& text) {
    auto page = panel->AddChild("EmptyState", Filling());
    AddEntrance(page, 0.3f, 40);

    auto thread = AddShape(page, "Thread", Palette::Base, 0,
                           {.at = {0, 170}, .size = {0, Measure::THREAD}, .anchors = Anchors::Across})
                      ->object;
    for (float x : {-560.0f, -320.0f, 320.0f, 560.0f}) {
        AddShape(thread, "Dot", Palette::Base, Picture::ROUND, {.at = {x, 0}, .size = {24, 24}});
    }
    auto bead = AddShape(thread, "Bead", Palette::White, Picture::ROUND, {.size = {296, 296}})->object;
    AddShape(bead, "Ring", Palette::Base, Picture::ROUND, Filling())->stroke = Measure::THREAD;
    AddPicture(bead, "Mark", "shell/art/mark.svg", {.size = {220, 220}});
    auto badge = AddShape(bead, "Badge", Palette::BaseDark, Picture::ROUND, {.at = {112, -104}, .size = {104, 104}});
    AddIcon(badge->object, "Icon", icon, Palette::White);

    AddText(page, "Heading", heading, TypeStyle::SmallTitle, {.at = {0, -190}, .size = {1240, 96}});
    AddText(page, "Text", text, TypeStyle::Body.In(Palette::Soft).Top(), {.at = {0, -330}, .size = {1000, 168}});
}

void AddAboutPage(Ref<Object> panel, Ref<MenuPanels> menu) {
    Panel sheet = AddPanel(panel, "Sheet", {.size = {1312, 808}}, {.deck = 168});
    AddLogo(sheet.page, "Logo", {.at = {184, 8}, .anchors = Anchors::Left, .pivot = Vec2(0.5f), .scale = 0.66f});

    auto column = AddColumn(sheet.page, "Column", Filling({.left = 424}), {.spacing = 24, .stretch = true});
    AddParagraph(column, "Heading", "Menu_About", TypeStyle::SmallTitle.Left());
    AddParagraph(column, "Text", "Menu_AboutText");
    auto badges = AddRow(column, "Badges", {.size = {0, 104}}, {.alignment = Anchors::Left});
    for (int i = 0; i <= static_cast<int>(TarvelComponent::Multitasking); ++i) {
        auto component = static_cast<TarvelComponent>(i);
        AddBadge(badges, NameOf(component), component, {.size = {88, 88}});
    }

    auto version = AddText(sheet.deck, "Version", "Menu_Version", TypeStyle::Caption.In(Palette::TextLight),
                           {.anchors = Anchors::Left})
                       ->Get<LocalizeText>();
    version->replaceText = "@";
    version->replacedText = Platform::AppVersion();
    AddMakerLogo(sheet.deck, {}, Palette::TextLight);
    auto back = AddButton(sheet.deck, "CloseAboutButton", "Common_Back", {.anchors = Anchors::Right},
                          {.icon = "back", .sound = ButtonLook::SILENT});
    back->clicked += {menu, &MenuPanels::GoBackToGamesPanel};
}
