#include "shell/settings/scene/settings_card.h"

#include "shell/kit/kit.h"

Ref<Object> AddSettingsStem(Ref<Object> card) {
    return AddShape(card, "Stem", Palette::Base, 0,
                    {.size = {Measure::THREAD, 56}, .anchors = Anchors::Top, .pivot = Vec2(0.5f, 0)})
        ->object;
}

Ref<Object> AddSettingsCard(Ref<Object> panel, const std::string& title, float width) {
    Ref<Object> card = AddPanel(panel, "Card",
                                {.at = {0, -SettingsMeasure::CARD_Y},
                                 .size = {width, 492},
                                 .anchors = width < 0 ? Anchors::TopEdge : Anchors::Top})
                           .object;
    AddSettingsStem(card);
    AddText(card, "Title", title, TypeStyle::SmallTitle, {.at = {0, -32}, .size = {960, 92}, .anchors = Anchors::Top});
    return card;
}
