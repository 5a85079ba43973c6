#include "games/traffic/twinvo/rules/ordering.h"

#include <algorithm>

#include "engine/core/chance.h"

Ordering Ordering::Deal(int difficulty, int lowest, int highest) {
    Ordering deal{.shown = Chance::Order(highest - lowest + 1), .descending = Chance::Hits(0.5f)};
    deal.shown.resize(Chance::Between(MIN_ITEMS, std::min(difficulty / 3 + MIN_ITEMS, MAX_ITEMS + 1)));
    for (int& value : deal.shown) value += lowest;

    deal.Items = deal.shown;
    std::ranges::sort(deal.Items);
    if (deal.descending) std::ranges::reverse(deal.Items);
    // With the first one in another place, neither the rows nor the columns can lie in order.
    if (deal.shown[0] == deal.Items[0]) std::swap(deal.shown[0], deal.shown[Chance::Between(1, deal.shown.size())]);
    return deal;
}
