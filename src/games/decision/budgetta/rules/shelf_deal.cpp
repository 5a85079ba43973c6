/*
 * Deals a shelf of priced goods with a hidden answer, and judges baskets against it. Deal runs the
 * private steps in a fixed order: prices, answer, labels, and then the raising of lookalikes, each
 * of which reads what the steps before it have left in `offers` and `correctItems`. The budget is
 * not stored but summed from the answer's goods whenever it is needed, so it follows every change
 * to their prices or labels.
 */
#include "games/decision/budgetta/rules/shelf_deal.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/chance.h"
#include "engine/core/log.h"
#include "engine/math/maths.h"

namespace {

// In per cent, the easiest first.
constexpr int discountRate[] = {50, 25, 20, 10, 30, 40, 60};
// Parallel to the discounts: one index serves both tables, so they need the same length, and
// taxDscRate may not exceed it.
constexpr int taxRate[] = {25, 10, 15, 12, 7, 5, 3};
constexpr float DISCOUNT_SHARE = 0.2f;
constexpr int PRICE_DRAWS = 50;

}  // namespace

void ShopOffer::PutLabel(int newPercent) {
    percent = newPercent;
    // Up to the next ten for a tax, so 41 becomes 50 and 40 stays. Down for a discount, so 47
    // becomes 40, but a price below 10 is kept, as it would drop to 0.
    if (percent > 0) price = (price + 9) / 10 * 10;
    if (percent < 0 && price > 10) price = price / 10 * 10;
}

ShelfDeal ShelfDeal::Deal(std::vector<ShopGood> goods, int level, const Order& order) {
    std::erase_if(goods, [&](const ShopGood& good) { return !good.IsSoldAt(level); });
    Chance::Shuffle(goods);
    // Cuts a long list as well as filling a short one. The shuffle before it makes the cut a
    // random choice.
    goods.resize(order.numGoods, {.name = "apple", .minPrice = 1, .maxPrice = 99});

    ShelfDeal deal{.questionMode = order.questionMode};
    for (const ShopGood& good : goods) deal.offers.push_back({good.name, deal.DrawPrice(good)});
    deal.ChooseAnswer(order.itemSize);
    deal.PutLabels(order);
    if (deal.offers.size() >= 3) deal.RaiseLookalikes(level <= 2 ? 1 : 10);
    return deal;
}

// Redraws until the price differs from those of the goods already on the shelf, which have no
// labels yet. After PRICE_DRAWS failures the last price is used although it is a duplicate.
int ShelfDeal::DrawPrice(const ShopGood& good) const {
    int price = 0;
    for (int draw = 0; draw < PRICE_DRAWS; ++draw) {
        price = good.PriceFor(Chance::Between(good.minPrice, good.maxPrice));
        if (!IsTaken(price * 100, std::ssize(offers))) return price;
    }
    Log::Error("Failed to assign item price {}", price);
    return price;
}

bool ShelfDeal::IsTaken(int cents, int beforeSlot) const {
    return std::ranges::count(offers.begin(), offers.begin() + beforeSlot, cents, &ShopOffer::Cents) > 0;
}

void ShelfDeal::ChooseAnswer(int itemSize) {
    correctItems = Chance::Order(std::ssize(offers));
    if (questionMode != Question::Budget) {
        const int sign = questionMode == Question::Cheapest ? 1 : -1;
        // Equal prices are settled by the lower slot. With prices 30, 10 and 20 and two goods
        // asked for, Dearest sorts by -30, -10 and -20 and picks slots 0 and 2.
        std::ranges::sort(correctItems, {}, [&](int slot) { return std::pair(sign * offers[slot].price, slot); });
    }
    // Here ItemSize() is still the number of all offers, so the answer can't be larger than the
    // shelf.
    correctItems.resize(std::min(ItemSize(), itemSize));
}

// Among the dearest there are only taxes and among the cheapest only discounts, so a label never changes the answer.
void ShelfDeal::PutLabels(const Order& order) {
    // A copy, so that the shuffle leaves the order of the answer alone.
    std::vector<int> slots = correctItems;
    Chance::Shuffle(slots);
    slots.resize(std::min(ItemSize(), order.numTaxDsc));
    for (int slot : slots) {
        const int rate = Chance::Below(order.taxDscRate);
        const bool discount =
            questionMode == Question::Cheapest || (questionMode == Question::Budget && Chance::Hits(DISCOUNT_SHARE));
        offers[slot].PutLabel(discount ? -discountRate[rate] : taxRate[rate]);
    }
}

// No other good may meet the budget by itself.
void ShelfDeal::RaiseLookalikes(int step) {
    for (int slot = 0; slot < std::ssize(offers); ++slot) {
        if (IsAnswer(slot) || offers[slot].Cents() != BudgetCents()) continue;
        do {
            // Only goods outside the answer are raised, so the budget stands still, and a raised
            // good is above it for good.
            offers[slot].price += step;
        } while (IsTaken(offers[slot].Cents(), slot));
    }
}

bool ShelfDeal::IsAnswer(int slot) const { return std::ranges::count(correctItems, slot) > 0; }

int ShelfDeal::Cents(const std::vector<int>& basket) const {
    int sum = 0;
    for (int slot : basket) sum += offers[slot].Cents();
    return sum;
}

bool ShelfDeal::AllowsCheckout(const std::vector<int>& basket) const {
    return questionMode == Question::Budget ? !basket.empty() : basket.size() == correctItems.size();
}

ShelfDeal::Verdict ShelfDeal::Judge(const std::vector<int>& basket, int increment) const {
    const int off = std::abs(Cents(basket) - BudgetCents());
    // Only the sum counts: other goods that cost exactly the same are as good as the dealt answer,
    // and get full marks.
    if (off == 0) return {.exact = true, .correct = ItemSize(), .points = ItemSize() * increment};

    Verdict verdict{.miss = Ratio(off, BudgetCents())};
    for (int slot : basket) verdict.correct += IsAnswer(slot);
    if (questionMode == Question::Budget) {
        // Three quarters at first, and one less for each full tenth that the sum is off.
        verdict.points = increment * std::max<int64_t>(3 - int64_t{10} * off / BudgetCents(), 0) / 4;
    } else {
        // Multiplied before dividing, so that the share isn't cut to 0: two of three goods at 100
        // earn 66.
        verdict.points = increment * verdict.correct / ItemSize();
    }
    return verdict;
}
