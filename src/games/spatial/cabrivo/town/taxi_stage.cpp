/*
 * Deals random towns until one can be solved. Each draw sets the start, then the passengers, the
 * destination, fuel spots and jams, and then closes roads, before `RouteSearch` looks for a route
 * through it all. Each draw is recorded, also the rejected ones, and their number decides how many
 * roads are still closed.
 */
#include "games/spatial/cabrivo/town/taxi_stage.h"

#include <algorithm>

#include "engine/core/chance.h"
#include "games/spatial/cabrivo/cabrivo_row.h"
#include "games/spatial/cabrivo/town/route_search.h"

namespace {

constexpr float FUEL_JAM_CHANCE = 0.5f;
/// After so many rejected towns, half of the closed and one-way roads are given up. Without any, every town is solved.
constexpr int TOWNS_PER_TRY = 100;
// Bounds the loop in `ChangeRoads`: for 3 roads it stops after 300 draws, even if fewer were
// changed.
constexpr int DRAWS_PER_ROAD = 100;

Town::Place AnyPlace(const Town& town) { return {Chance::Below(town.size.x), Chance::Below(town.size.y)}; }

// The start and occupied junctions are left out, so nothing is overwritten. At least one other
// junction must still be blank.
void PutAnywhere(Town& town, Town::Kind kind) {
    std::vector<Town::Place> free = town.Places();
    std::erase_if(free, [&](Town::Place at) { return at == town.StartPos || town.KindAt(at) != Town::TYPE_BLANK; });
    town.Put(kind, Chance::OneOf(free));
}

/// Gives how many of the slots were filled.
int PutFuelSpotsAndJams(Town& town, int slots) {
    int filled = 0;
    for (int slot = 0; slot < slots; ++slot) {
        // Half of the slots stay empty on average, and the rest split evenly between jams and fuel
        // spots.
        if (!Chance::Hits(FUEL_JAM_CHANCE)) continue;
        PutAnywhere(town, Chance::Hits(FUEL_JAM_CHANCE) ? Town::TYPE_JAM : Town::TYPE_FUEL);
        ++filled;
    }
    return filled;
}

// A blank junction may not lose its last exit, and `from` must stay linked to the start and the
// destination. Passengers beyond `to` are not looked at; if one is cut off, `Solves` turns the
// town down.
bool TryToRemoveRoad(Town& town, Town::Place from, Town::Place to) {
    const auto keepsSomething = [&](Town::Place at) {
        return town.Exits(at).size() > 1 || town.KindAt(at) != Town::TYPE_BLANK;
    };
    if (!keepsSomething(from) || !keepsSomething(to)) return false;
    town.SetRoad(from, to, false);
    const RouteSearch search(town);
    if (search.HasPath(town.StartPos, from) && search.HasPath(town.destination, from)) return true;
    town.SetRoad(from, to, true);
    return false;
}

bool MakeOneWay(Town& town, Town::Place from, Town::Place to) {
    town.SetExit(from, to, false);
    return true;
}

/// Offers exits at random until so many have been changed.
void ChangeRoads(Town& town, int count, bool (*change)(Town&, Town::Place from, Town::Place to)) {
    for (int draws = count * DRAWS_PER_ROAD; count > 0 && draws > 0; --draws) {
        const Town::Place from = AnyPlace(town);
        // May lie off the grid. `Leads` is false there, so the draw is merely used up.
        const Town::Place to = from + Chance::OneOf(Town::DIRECTIONS);
        if (town.Leads(from, to) && change(town, from, to)) --count;
    }
}

bool Solves(const Town::Route& route, const Town& town) {
    return route.back() == town.destination &&
           std::ranges::all_of(town.PassengerNodes, [&](Town::Place at) { return std::ranges::count(route, at) > 0; });
}

}  // namespace

TaxiStage TaxiStage::Deal(const TableRow& row) {
    using enum CabrivoRow::Column;
    TaxiStage stage{.ExtraFuel = row.Whole(EXTRA_FUEL)};
    Town& town = stage.town;
    // Made before there is a town, which works because it keeps a reference and each new town is
    // assigned to the same object.
    const RouteSearch search(town);
    do {
        town = Town(Town::Place(row.Whole(WORLD_SIZE)));
        town.StartPos = AnyPlace(town);
        for (int i = 0; i < row.Whole(PASSENGERS); ++i) PutAnywhere(town, Town::TYPE_PASSENGER);
        PutAnywhere(town, Town::TYPE_DESTINATION);
        const int fuelSpotsAndJams = PutFuelSpotsAndJams(town, row.Whole(FUEL_JAM_SLOTS));

        // Attempts 0 to 99 give 0, the next hundred 1: 5 roads become 2, then 1, then none.
        const auto halvings = stage.attempts.size() / TOWNS_PER_TRY;
        // Has to come before the one-way roads, because a removal that is undone opens both
        // directions again.
        ChangeRoads(town, row.Whole(REMOVED_ROADS) >> halvings, TryToRemoveRoad);
        ChangeRoads(town, row.Whole(ONE_WAY_ROADS) >> halvings, MakeOneWay);

        stage.route = search.ShortestRoute({town.StartPos}, town.destination, town.PassengerNodes);
        stage.attempts.push_back({fuelSpotsAndJams, search.Proximities()});
    } while (!Solves(stage.route, town));
    // A route that needs 7, with 2 extra, starts with 9.
    stage.StartFuel = search.PathCost(stage.route) + stage.ExtraFuel;
    return stage;
}
