#include "games/decision/budgetta/shop/till_roll.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "games/decision/budgetta/shop/game_budgetta_receipt_item.h"
#include "games/decision/budgetta/shop/offer_texts.h"
#include "shell/kit/kit.h"

namespace {

constexpr float ROLL_HEAD = 60;
constexpr float ROLL_FOOT = 68;

}  // namespace

void TillRoll::Show(const std::vector<ShopOffer>& offers, const std::vector<int>& basket) {
    const int columns = 2 * basket.size() <= entries.size() ? 1 : 2;
    for (int slot = 0; slot < std::ssize(entries); ++slot) {
        Ref<Object> entry = entries[slot]->object;
        const int line = std::ranges::find(basket, slot) - basket.begin();
        const bool chosen = line < std::ssize(basket);
        if (chosen) {
            entries[slot]->Show(offers[slot], columns == 1);
            const Vec2 cell(line % columns - (columns - 1) / 2.0f, -line / columns);
            const Vec2 place = Game_Budgetta_ReceiptItem::SIZE * cell - Vec2(0, ROLL_HEAD);
            Tween::Move(entry, place, 0.15f);
        }
        entry->SetActive(chosen);
    }
    tapItem->SetActive(!basket.empty());
    totalRow->Hide();
}

void TillRoll::ShowTotal(int cents, bool exact) {
    tapItem->Hide();
    for (const auto& entry : entries) entry->ShowCost();
    totalRow->Show();
    totalText->text = MoneyText(cents);
    totalText->color = exact ? Palette::Right : Palette::Wrong;
}

Ref<TillRoll> AddTillRoll(Ref<Object> parent, Vec2 top, int entries) {
    const float height = ROLL_HEAD + entries / 2 * Game_Budgetta_ReceiptItem::SIZE.y + ROLL_FOOT;
    auto paper = AddShape(parent, "TillRoll", Palette::White, 0,
                          {.at = top, .size = {TillRoll::WIDTH, height}, .pivot = Vec2(0.5f, 1)})
                     ->object;
    AddShape(paper, "TornEdge", Palette::White, 0,
             {.at = {0, -18}, .size = {TillRoll::WIDTH, 20}, .anchors = Anchors::Bottom})
        ->image = "./art/torn_edge.svg";
    AddShape(paper, "Slot", Palette::Deep, Picture::ROUND,
             {.at = {0, 12}, .size = {TillRoll::WIDTH + 24, 18}, .anchors = Anchors::Top});
    AddText(paper, "Heading", "BG_Receipt", TypeStyle::Caption,
            {.at = {0, -6}, .size = {440, 54}, .anchors = Anchors::Top});

    auto roll = paper->Add<TillRoll>();
    for (int slot = 0; slot < entries; ++slot)
        roll->entries.push_back(AddReceiptItem(paper, "Entry" + std::to_string(slot)));
    const Placement foot{.size = {TillRoll::WIDTH - 40, ROLL_FOOT}, .anchors = Anchors::Bottom, .active = false};
    roll->tapItem = AddText(paper, "Hint", "BG_Hint", TypeStyle::Caption.OneLine(), foot)->object;
    roll->totalRow = paper->AddChild("TotalRow", foot);
    AddShape(roll->totalRow, "Rule", Palette::Line, 0, {.size = {0, Measure::HAIRLINE}, .anchors = Anchors::TopEdge});
    AddText(roll->totalRow, "Caption", "BG_Total", TypeStyle::Strong.Left(), Filling());
    roll->totalText = AddValue(roll->totalRow, "Total", "", TypeStyle::Strong.Sized(44).Right(), Filling());
    return roll;
}

Ref<Label> AddPurse(Ref<Object> parent, Vec2 at) {
    auto pill =
        AddShape(parent, "Purse", Palette::Deep, Measure::INNER_RADIUS, {.at = at, .size = {TillRoll::WIDTH, 116}})
            ->object;
    AddShape(pill, "Picture", Palette::White, 0, {.at = {-170, 0}, .size = {96, 96}})->image = "./art/purse.svg";
    AddText(pill, "Caption", "BG_Budget", TypeStyle::Body.Sized(32).In(Palette::TextLight).Spaced(1.2f),
            {.at = {52, 32}, .size = {340, 48}});
    return AddValue(pill, "Budget", "", TypeStyle::Heading.In(Palette::White).OneLine().Spaced(1.1f),
                    {.at = {52, -20}, .size = {340, 72}});
}
