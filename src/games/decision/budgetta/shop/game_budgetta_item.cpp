/*
 * Shows one offer as a card on the shelf, and later how the choice was judged. The card is made
 * once by AddShelfItem and can be filled again and again, so Show undoes what SetSelected, Judge
 * and MarkMissed have left behind.
 */
#include "games/decision/budgetta/shop/game_budgetta_item.h"

#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "games/decision/budgetta/shop/offer_texts.h"
#include "games/decision/budgetta/shop/rate_badge.h"
#include "shell/kit/kit.h"
#include "shell/localization/shown_number.h"

void Game_Budgetta_Item::Show(const ShopOffer& offer) {
    look->Show(ImageOf(offer));
    look->face->color = Palette::White;
    SetSelected(false);
    mark->object->Hide();
    price->text = TagText(offer);
    // Without a label the badge is hidden, so the text it is given below does not matter.
    badge->object->SetActive(offer.percent != 0);
    const std::string rate = ShownPercent(static_cast<float>(offer.percent));
    // A tax gets its plus sign here. A discount is already negative when it is turned into text.
    badge->Show(offer.percent < 0, offer.percent < 0 ? rate : "+" + rate);
}

void Game_Budgetta_Item::SetSelected(bool selected) { look->SetSelected(selected); }

void Game_Budgetta_Item::Judge(bool right) {
    look->face->color = Lerp(Palette::White, right ? Palette::Right : Palette::Wrong, 0.25f);
    mark->Show(right);
}

void Game_Budgetta_Item::MarkMissed() {
    // Judge comes first because it shows the mark; the sign's picture is replaced afterwards, so
    // that the one for a missed good is what remains.
    Judge(true);
    mark->sign->image = "./art/missed.svg";
}

Ref<Game_Budgetta_Item> AddShelfItem(Ref<Object> parent, std::string name, Placement placement) {
    // The size is fixed, whatever the caller has put into the placement.
    placement.size = Game_Budgetta_Item::SIZE;
    auto look = AddPlayCard(parent, std::move(name), placement, Color::Hex(0xD1507C));
    auto item = look->object->Add<Game_Budgetta_Item>();
    item->object->Add<Button>();
    item->look = look;
    look->picture->object->Place({.at = {-8, 32}, .size = {136, 136}});

    auto tag = AddShape(look->body, "Tag", Palette::Glow, 12, {.at = {0, -70}, .size = {208, 56}})->object;
    item->price = AddValue(tag, "Price", "", TypeStyle::Strong.Sized(40).OneLine().Spaced(1.2f), Filling());
    item->badge = AddRateBadge(look->body, {.at = {58, 32}, .anchors = Anchors::Top});
    item->mark = AddAnswerMark(look->body, {.at = {-88, 82}, .size = {72, 72}});
    return item;
}
