/*
 * Fills and marks one entry of the till roll. Show lays the entry out for one or two columns and
 * resets the marks of an earlier use; ShowCost and MarkWrong then add to what it has set. ShowCost
 * relies on the `tellsCost` that the last Show stored, so it has to come after it.
 */
#include "games/decision/budgetta/shop/game_budgetta_receipt_item.h"

#include "games/decision/budgetta/shop/offer_texts.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

void Game_Budgetta_ReceiptItem::Show(const ShopOffer& offer, bool wide) {
    // Without a label the cost equals the tag and would say nothing new. At 40 with a tax of 25
    // per cent the tag says 40, and the cost is 5000 cents, which is 50.
    tellsCost = wide && offer.percent != 0;
    object->size.x = SIZE.x * (wide ? 2 : 1);
    itemSprite->object->size = Vec2(wide ? 76 : 48);
    price->object->Place(Filling({.left = wide ? 100.0f : 58.0f}));
    price->fontSize = wide ? 36 : 30;
    cost->text = MoneyText(offer.Cents());
    cost->object->Hide();
    BG->color = Palette::Mist;
    itemSprite->image = ImageOf(offer);
    price->text = TagText(offer);
    // The text was assigned anew just above, so no label of an earlier good is left over.
    if (offer.percent == 0) return;
    const bool discount = offer.percent < 0;
    // Green for a discount and red for a tax. The wording tells the two apart, hence the number
    // without its sign.
    price->text += std::string("\n<color=") + (discount ? "#007700" : "#DD0000") + "><size=25>" +
                   Localized(discount ? "BG_Discount" : "BG_Tax", std::to_string(std::abs(offer.percent))) +
                   "</size></color>";
}

void Game_Budgetta_ReceiptItem::ShowCost() { cost->object->SetActive(tellsCost); }

void Game_Budgetta_ReceiptItem::MarkWrong() { BG->color = Lerp(Palette::White, Palette::Wrong, 0.25f); }

Ref<Game_Budgetta_ReceiptItem> AddReceiptItem(Ref<Object> parent, std::string name) {
    auto place = AddBox(parent, std::move(name), Color::Clear, 0,
                        {.size = Game_Budgetta_ReceiptItem::SIZE, .anchors = Anchors::Top, .active = false});
    auto entry = place->object->Add<Game_Budgetta_ReceiptItem>();
    entry->object->Add<Button>();
    entry->BG = AddShape(entry->object, "Ground", Palette::Mist, 16, Filling(Margins::All(3)));
    Ref<Object> ground = entry->BG->object;
    // The entrance scales the ground and what lies on it, while the outer object with the button
    // keeps its size.
    AddEntrance(ground, 0.15f)->fromScale = 0.7f;
    entry->itemSprite = AddShape(ground, "Picture", Palette::White, 0, {.at = {6, 0}, .anchors = Anchors::Left});
    entry->price = AddValue(ground, "Price", "", TypeStyle::Strong.Left().OneLine().Spaced(1.1f), Filling());
    entry->cost = AddValue(ground, "Cost", "", TypeStyle::Body.Sized(32).Right().OneLine(), Filling({.right = 12}));
    return entry;
}
