/*
 * Builds the parts that settings panels are put together from: a titled card, the stem that joins
 * it to the button in the middle, and the button that folds a FoldingSheet.
 */
#include "shell/settings/scene/settings_card.h"

#include "shell/kit/kit.h"
#include "shell/settings/folding_sheet.h"

Ref<Object> AddSettingsStem(Ref<Object> card) {
    // The pivot at the lower end makes it rise from the card's top edge, from 384 to 328 below the
    // top of the screen.
    return AddShape(card, "Stem", Palette::Base, 0,
                    {.size = {Measure::THREAD, 56}, .anchors = Anchors::Top, .pivot = Vec2(0.5f, 0)})
        ->object;
}

void AddFoldButton(Ref<Object> parent, Ref<FoldingSheet> sheet) {
    // Silent because OnScrollDown plays the tap sound itself.
    auto fold =
        AddButton(parent, "FoldButton", "", {.size = {0, Measure::TOUCH}, .anchors = Anchors::TopRight},
                  {.colors = ButtonColors::Light, .icon = "chevron_up", .sound = ButtonLook::SILENT, .fontSize = 34});
    fold->clicked += {sheet, &FoldingSheet::OnScrollDown};
    sheet->arrow = fold->Get<ButtonLook>()->icon->object;
    sheet->foldCaption = fold->Get<ButtonLook>()->caption;
}

Ref<Object> AddSettingsCard(Ref<Object> panel, const std::string& title, float width) {
    // A width of -80 goes with anchors that span the panel and leaves the card 80 narrower; 1120
    // is a fixed width.
    Ref<Object> card = AddPanel(panel, "Card",
                                {.at = {0, -SettingsMeasure::CARD_Y},
                                 .size = {width, 492},
                                 .anchors = width < 0 ? Anchors::TopEdge : Anchors::Top})
                           .object;
    AddSettingsStem(card);
    AddText(card, "Title", title, TypeStyle::SmallTitle, {.at = {0, -32}, .size = {960, 92}, .anchors = Anchors::Top});
    return card;
}
