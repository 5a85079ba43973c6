/*
 * Deals distinct values by cutting a shuffled range short, then sorts a copy into the order in
 * which they are to be tapped.
 */
#include "games/traffic/twinvo/rules/ordering.h"

#include <algorithm>

#include "engine/core/chance.h"

Ordering Ordering::Deal(int difficulty, int lowest, int highest) {
    Ordering deal{.shown = Chance::Order(highest - lowest + 1), .descending = Chance::Hits(0.5f)};
    // The upper bound is exclusive: difficulty 6 gives 4 or 5 items, and 9 or more gives 4 to 6.
    // The range must hold at least that many values, or resize would pad with zeros that end up as
    // copies of `lowest`.
    deal.shown.resize(Chance::Between(MIN_ITEMS, std::min(difficulty / 3 + MIN_ITEMS, MAX_ITEMS + 1)));
    for (int& value : deal.shown) value += lowest;

    deal.Items = deal.shown;
    std::ranges::sort(deal.Items);
    if (deal.descending) std::ranges::reverse(deal.Items);
    return deal;
}
