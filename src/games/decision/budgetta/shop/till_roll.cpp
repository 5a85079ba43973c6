/*
 * Lays out the receipt and keeps its length in step with its content. `AddTillRoll` makes one
 * entry for each shelf slot, two legends, a hint and a total row, all on one sheet. `Show` redraws
 * the sheet for a basket and is called again after a change; `ShowTotal` comes after it and swaps
 * the hint for the total. The next `Show` hides the total again.
 */
#include "games/decision/budgetta/shop/till_roll.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "gameframework/helpers/place_in_row.h"
#include "games/decision/budgetta/shop/game_budgetta_receipt_item.h"
#include "games/decision/budgetta/shop/offer_texts.h"
#include "games/decision/budgetta/shop/rate_badge.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr float ROLL_HEAD = 56;
constexpr float ROLL_FOOT = 60;
constexpr float SHADE = 6;
constexpr float LEGEND_HEIGHT = 136;
/// The paper is never shorter than for so many entries.
constexpr int FEWEST_LINES = 2;
/// With more, a second column keeps the keeper's face in sight.
constexpr int MOST_IN_ONE_COLUMN = 4;

float LengthFor(float content) {
    // Content shorter than two entries still gets the length of two, so an empty roll looks like
    // paper.
    return ROLL_HEAD + std::max(content, FEWEST_LINES * Game_Budgetta_ReceiptItem::SIZE.y) + ROLL_FOOT;
}

Ref<Object> AddLegend(Ref<Object> paper, bool discount) {
    auto legend =
        paper->AddChild(discount ? "DiscountLegend" : "TaxLegend", {.at = {0, -ROLL_HEAD},
                                                                    .size = {TillRoll::WIDTH - 48, LEGEND_HEIGHT},
                                                                    .anchors = Anchors::Top,
                                                                    .active = false});
    // Both legends are built at the same place under the heading; `TillRoll::Show` moves the
    // discount one down when both are needed.
    AddEntrance(legend, 0.3f);
    AddRateBadge(legend, {.anchors = Anchors::Left})->Show(discount, discount ? "-%" : "+%");
    AddText(legend, "Text", discount ? "BG_DiscountLegend" : "BG_TaxLegend",
            TypeStyle::Body.Sized(32).Left().Spaced(1.25f), Filling({.left = 152}));
    return legend;
}

}  // namespace

void TillRoll::Show(const std::vector<ShopOffer>& offers, const std::vector<int>& basket) {
    // Four entries stay in one column; the fifth rearranges them all into two.
    const int columns = basket.size() <= MOST_IN_ONE_COLUMN ? 1 : 2;
    for (int slot = 0; slot < std::ssize(entries); ++slot) {
        Ref<Object> entry = entries[slot]->object;
        const int line = std::ranges::find(basket, slot) - basket.begin();
        const bool chosen = line < std::ssize(basket);
        if (chosen) {
            entries[slot]->Show(offers[slot], columns == 1);
            const Vec2 cell(PlaceInRow(line % columns, columns, 1), -line / columns);
            const Vec2 place = Game_Budgetta_ReceiptItem::SIZE * cell - Vec2(0, ROLL_HEAD);
            Tween::Move(entry, place, 0.15f);
        }
        entry->SetActive(chosen);
    }
    // The hint is about taking entries off, so it needs at least one.
    tapItem->SetActive(!basket.empty());
    const auto anyOffer = [&](auto test) { return std::ranges::any_of(offers, test, &ShopOffer::percent); };
    // Legends take the place of the entries, so they show just while the basket is empty. A
    // positive percent is a tax, a negative one a discount.
    taxLegend->SetActive(basket.empty() && anyOffer([](int percent) { return percent > 0; }));
    discountLegend->SetActive(basket.empty() && anyOffer([](int percent) { return percent < 0; }));
    // Depends on the tax legend's state set above: without a tax the discount legend moves up into
    // its place.
    discountLegend->at.y = taxLegend->at.y - (taxLegend->IsActive() ? LEGEND_HEIGHT : 0);
    totalRow->Hide();

    // Rounds up: five entries in two columns take three lines.
    const int lines = (std::ssize(basket) + columns - 1) / columns;
    const int legends = taxLegend->IsActive() + discountLegend->IsActive();
    const float content = lines * Game_Budgetta_ReceiptItem::SIZE.y + legends * LEGEND_HEIGHT;
    // The pivot is at the top, so the paper grows downwards and its head stays in place.
    Tween::Resize(object, {WIDTH, LengthFor(content)}, 0.15f);
}

void TillRoll::ShowTotal(int cents, bool exact) {
    // The hint and the total share the foot of the paper, so one has to go before the other shows.
    tapItem->Hide();
    for (const auto& entry : entries) entry->ShowCost();
    totalRow->Show();
    totalText->text = MoneyText(cents);
    totalText->color = exact ? Palette::Right : Palette::Wrong;
}

Ref<TillRoll> AddTillRoll(Ref<Object> parent, Vec2 top, int entries) {
    auto paper = AddShape(parent, "TillRoll", Palette::White, 0,
                          {.at = top, .size = {TillRoll::WIDTH, LengthFor(0)}, .pivot = Vec2(0.5f, 1)})
                     ->object;
    // White paper hangs before white window frames.
    AddShape(paper, "Shade", Palette::Shadow, 0, {.at = {-SHADE, 0}, .size = {SHADE, 0}, .anchors = Anchors::LeftEdge});
    AddShape(paper, "Shade", Palette::Shadow, 0, {.at = {SHADE, 0}, .size = {SHADE, 0}, .anchors = Anchors::RightEdge});
    // The shadow comes first and 6 lower, so that it peeks out from under the white edge.
    for (const auto& [color, drop] : {std::pair(Palette::Shadow, SHADE), {Palette::White, 0}}) {
        AddShape(paper, "TornEdge", color, 0,
                 {.at = {0, -18 - drop}, .size = {TillRoll::WIDTH, 20}, .anchors = Anchors::Bottom})
            ->image = "./art/torn_edge.svg";
    }
    AddShape(paper, "Slot", Palette::Deep, Picture::ROUND,
             {.at = {0, 12}, .size = {TillRoll::WIDTH + 24, 18}, .anchors = Anchors::Top});
    AddText(paper, "Heading", "BG_Receipt", TypeStyle::Caption,
            {.at = {0, -4}, .size = {440, 50}, .anchors = Anchors::Top});

    auto roll = paper->Add<TillRoll>();
    for (int slot = 0; slot < entries; ++slot)
        roll->entries.push_back(AddReceiptItem(paper, "Entry" + std::to_string(slot)));
    roll->taxLegend = AddLegend(paper, false);
    roll->discountLegend = AddLegend(paper, true);
    // Used for both the hint and the total row, which start hidden.
    const Placement foot{.size = {TillRoll::WIDTH - 40, ROLL_FOOT}, .anchors = Anchors::Bottom, .active = false};
    roll->tapItem = AddText(paper, "Hint", "BG_Hint", TypeStyle::Caption.OneLine(), foot)->object;
    roll->totalRow = paper->AddChild("TotalRow", foot);
    AddShape(roll->totalRow, "Rule", Palette::Line, 0, {.size = {0, Measure::HAIRLINE}, .anchors = Anchors::TopEdge});
    AddText(roll->totalRow, "Caption", "BG_Total", TypeStyle::Strong.Left(), Filling());
    roll->totalText = AddValue(roll->totalRow, "Total", "", TypeStyle::Strong.Sized(44).Right(), Filling());
    return roll;
}
