/*
 * Builds one large panel with a sample of what the kit can put on it: heading, text, beads, signs,
 * a value row and a field on its page, and buttons on its deck. AddPanel returns both parts, and
 * each helper fills the one it is given.
 */
#include "shell/kit/kit.h"
#include "tests/gallery/gallery.h"

namespace {

void AddBeadsAndSigns(Ref<Object> page) {
    auto beads = AddRow(page, "Beads", {}, {.spacing = 16, .alignment = Anchors::Left});
    AddBead(beads, "Open", "sound", {}, ButtonColors::Open);
    AddBead(beads, "Chosen", "memory", {}, ButtonColors::Of(TarvelComponent::Memory));
    AddBead(beads, "Other", "memory", {}, ButtonColors::Pale(TarvelComponent::Memory));
    AddBadge(beads, "Badge", TarvelComponent::Attention);
    for (Sign sign : {Sign::Right, Sign::Wrong, Sign::Warning, Sign::Question}) AddSign(beads, "Sign", sign);
}

void AddDeckButtons(Ref<Object> deck) {
    auto left = AddRow(deck, "Left", {.anchors = Anchors::Left});
    AddButton(left, "Restart", "Pause_Restart", {.size = {0, 104}}, {.colors = ButtonColors::Deck, .icon = "restart"});
    // The bead has no icon; its caption is set directly, as a number needs no text key.
    AddBead(left, "Level", "", {.size = {104, 104}}, ButtonColors::Selected)->Get<ButtonLook>()->caption->text = "5";
    // Added to the deck and not to the row, so it keeps to the right edge however wide the left
    // group gets.
    AddButton(deck, "Continue", "Common_Continue", {.size = {0, 104}, .anchors = Anchors::Right}, {.arrow = true});
}

}  // namespace

void AddPanelsPage(Ref<Object> page) {
    // The wash is placed after it is made, with -40 to cover the margin round the page.
    AddWash(page, "Ground", Palette::Sky)->object->Place(Filling(Margins::All(-40)));
    Panel panel = AddPanel(page, "Panel", {.size = {1280, 0}}, {.deck = 192, .padding = 56});
    AddHeading(panel.page, "Heading", Sign::Info, "PopUp_Offline_Title");
    AddParagraph(panel.page, "Text", "PopUp_Offline");
    AddBeadsAndSigns(panel.page);
    AddDivider(panel.page, "Divider");
    AddValueRow(panel.page, "Row", "Score_Attention", {}, "star").value->text = "78";
    AddField(panel.page, "Field", "PopUpNoEmail", {}, {.icon = "mail", .ground = Ground::Page});
    AddDeckButtons(panel.deck);
}
