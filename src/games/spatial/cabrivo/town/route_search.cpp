/*
 * Searches a town for routes that need little fuel. `CalcPath` adds one leg to a route by a
 * best-first search, and `ShortestRoute` chains such legs for every order of the passengers and
 * keeps the order that `PathCost` rates lowest. `Proximities` uses the same search to measure how
 * far passengers lie apart. The town is held by reference, so results follow its current state and
 * it must outlive the search.
 */
#include "games/spatial/cabrivo/town/route_search.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <optional>

namespace {

/// The places that a search has still to look at. A new one takes the slot that was freed last, and of equally
/// promising ones the earliest slot wins; so ties are settled, and with them the route and its fuel.
class OpenPlaces {
public:
    bool IsEmpty() const { return freed.size() == slots.size(); }

    // After slots 1 and then 0 were freed, the next place goes to slot 0 and the one after it to
    // slot 1.
    void Add(Town::Place place) {
        if (freed.empty()) return slots.push_back(place);
        slots[freed.back()] = place;
        freed.pop_back();
    }

    template <class Estimate>
    Town::Place TakeBest(Estimate estimate) {
        // Freed slots rate as the largest int, so a real place wins. With nothing left there would
        // be no place to read, so callers check `IsEmpty` first.
        const auto best = std::ranges::min_element(slots, {}, [&](const std::optional<Town::Place>& slot) {
            return slot ? estimate(*slot) : std::numeric_limits<int>::max();
        });
        const Town::Place place = **best;
        best->reset();
        freed.push_back(best - slots.begin());
        return place;
    }

private:
    std::vector<std::optional<Town::Place>> slots;
    std::vector<size_t> freed;
};

bool Passes(const Town::Route& route, Town::Place place) { return std::ranges::find(route, place) != route.end(); }

}  // namespace

// `route` must not be empty, as its last place is the start. A refuelling step costs −1, so the
// straight distance can overrate what is left, and closed places are not reopened; that is why the
// result can miss the best way.
Town::Route RouteSearch::CalcPath(Route route, Place to, const Route& driven) const {
    struct Visit {
        std::optional<int> cost;
        Place cameFrom{};
        bool closed = false;
    };
    std::vector<Visit> visits(town.size.x * town.size.y);
    const auto visitOf = [&](Place place) -> Visit& { return visits[town.IndexOf(place)]; };
    const auto estimate = [&](Place place) {
        return *visitOf(place).cost + std::abs(place.x - to.x) + std::abs(place.y - to.y);
    };

    const Place from = route.back();
    OpenPlaces open;
    open.Add(from);
    visitOf(from).cost = 0;
    while (!open.IsEmpty()) {
        const Place current = open.TakeBest(estimate);
        if (current == to) {
            const auto given = std::ssize(route);
            // Walks back from `to` and inserts at a fixed index, which puts the leg in driving
            // order: [A] becomes [A, C] and then [A, B, C].
            for (Place back = to; back != from; back = visitOf(back).cameFrom)
                route.insert(route.begin() + given, back);
            break;
        }
        visitOf(current).closed = true;
        const int cost = *visitOf(current).cost + CostOfLeaving(current, !Passes(driven, current));
        for (Place next : town.Exits(current)) {
            Visit& visit = visitOf(next);
            if (visit.closed || (visit.cost && cost >= *visit.cost)) continue;
            // Must be asked before the next line sets the cost, or no new place would ever be
            // opened.
            if (!visit.cost) open.Add(next);
            visit = {cost, current};
        }
    }
    return route;
}

// Takes the highest sum spent on arrival at any place. For start, jam, fuel spot, end the sums are
// 0, 1, 3 and 2, so 3 is needed. Leaving the last place does not count, and an empty route gives
// −1.
int RouteSearch::PathCost(const Route& route) const {
    int peak = -1;
    int spent = 0;
    for (auto place = route.begin(); place != route.end(); ++place) {
        peak = std::max(peak, spent);
        spent += CostOfLeaving(*place, std::ranges::find(route, *place) == place);
    }
    return peak;
}

// Recurses once per node, so five passengers mean 120 orders. On a tie the earlier order stays.
Town::Route RouteSearch::ShortestRoute(const Route& start, Place end, const std::vector<Place>& nodes) const {
    if (nodes.empty()) return CalcPath(start, end, start);
    Route best;
    for (size_t i = 0; i < nodes.size(); ++i) {
        const Route partial = CalcPath(start, nodes[i], start);
        if (partial.size() == start.size()) return start;
        std::vector<Place> rest = nodes;
        rest.erase(rest.begin() + static_cast<int>(i));
        // A complete route already stops at `end` and passes unchanged. If the recursion gave up,
        // this still tries to reach the end without the remaining nodes.
        const Route path = CalcPath(ShortestRoute(partial, end, rest), end, partial);
        if (path.back() != end) return start;
        if (best.empty() || PathCost(path) < PathCost(best)) best = path;
    }
    return best;
}

// Needs at least one passenger. With just one, both ends of the pair are the same place and the
// entry is 0.
std::vector<int16_t> RouteSearch::Proximities() const {
    const std::vector<Place>& people = town.PassengerNodes;
    std::vector<int16_t> moves = {MovesAfter(people.front(), people.back(), {people.back(), people.front()})};
    for (size_t i = 1; i < people.size(); ++i)
        moves.push_back(MovesAfter(people[i - 1], people[i], {people[i - 1], people[i]}));
    return moves;
}

int16_t RouteSearch::MovesAfter(Place first, Place second, const std::vector<Place>& nodes) const {
    const Route route = ShortestRoute({town.StartPos}, second, nodes);
    // If `first` is not on the route, `find` gives the end and the result is −1. In a route of
    // five places with `first` at index 2, it is 2.
    return static_cast<int16_t>(route.end() - std::ranges::find(route, first) - 1);
}

int RouteSearch::CostOfLeaving(Place place, bool isFirstVisit) const {
    if (town.KindAt(place) == Town::TYPE_JAM) return 1 + Town::JAM_PENALTY;
    return town.KindAt(place) == Town::TYPE_FUEL && isFirstVisit ? 1 - Town::FUEL_BONUS : 1;
}
