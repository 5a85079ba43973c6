/*
 * Builds the purse pill and fills in its two lines. `AddPurse` leaves both labels empty, so the
 * purse has no words until `Show` is called, which can be repeated with another key and amount.
 */
#include "games/decision/budgetta/shop/shop_purse.h"

#include "games/decision/budgetta/shop/offer_texts.h"
#include "games/decision/budgetta/shop/till_roll.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

void ShopPurse::Show(const std::string& captionKey, int cents) {
    caption->text = Localized(captionKey);
    budgetText->text = MoneyText(cents);
}

Ref<ShopPurse> AddPurse(Ref<Object> parent, Vec2 at) {
    auto pill =
        AddShape(parent, "Purse", Palette::Deep, Measure::INNER_RADIUS, {.at = at, .size = {TillRoll::WIDTH, 116}})
            ->object;
    // The picture ends at -122 and the texts begin at 52 - 170 = -118, so they don't overlap in
    // the 480 wide pill.
    AddShape(pill, "Picture", Palette::White, 0, {.at = {-170, 0}, .size = {96, 96}})->image = "./art/purse.svg";
    auto purse = pill->Add<ShopPurse>();
    purse->caption = AddValue(pill, "Caption", "", TypeStyle::Body.Sized(32).In(Palette::TextLight).Spaced(1.2f),
                              {.at = {52, 32}, .size = {340, 48}});
    purse->budgetText = AddValue(pill, "Budget", "", TypeStyle::Heading.In(Palette::White).OneLine().Spaced(1.1f),
                                 {.at = {52, -20}, .size = {340, 72}});
    return purse;
}
