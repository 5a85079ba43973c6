/*
 * Tells when a ride can no longer be won. `IsLost` compares the fuel left with a lower bound for
 * what remains: the way to the destination, or by way of the one waiting passenger who costs most.
 * Since it does not add up several passengers, a ride may be hopeless before it is reported.
 */
#include "games/spatial/cabrivo/town/taxi_ride.h"

#include <algorithm>
#include <limits>
#include <queue>

namespace {

// Halved so that two of them can be added without overflow.
constexpr int NO_WAY = std::numeric_limits<int>::max() / 2;

/// The least fuel that the way to each place takes, in the order of `Town::Places`.
std::vector<int> FuelToAll(const Town& town, Town::Place from) {
    std::vector<int> needed(town.size.x * town.size.y, NO_WAY);
    needed[town.IndexOf(from)] = 0;
    std::queue<Town::Place> changed({from});
    for (; !changed.empty(); changed.pop()) {
        const Town::Place place = changed.front();
        for (Town::Place next : town.Exits(place)) {
            const int jam = town.KindAt(next) == Town::TYPE_JAM ? Town::JAM_PENALTY : 0;
            const int fuel = needed[town.IndexOf(place)] + 1 + jam;
            if (fuel >= needed[town.IndexOf(next)]) continue;
            needed[town.IndexOf(next)] = fuel;
            // A place is queued again whenever a cheaper way to it turns up; costs are positive,
            // so this ends.
            changed.push(next);
        }
    }
    return needed;
}

}  // namespace

bool TaxiRide::IsLost() const {
    const std::vector<int> ways = FuelToAll(town, PlayerPos);
    int least = ways[town.IndexOf(town.destination)];
    bool canRefuel = false;
    for (Town::Place place : town.Places()) {
        const Town::Kind kind = town.KindAt(place);
        const int way = ways[town.IndexOf(place)];
        if (kind == Town::TYPE_FUEL && way <= Fuel) canRefuel = true;
        if (kind == Town::TYPE_PASSENGER)
            least = std::max(least, way + FuelToAll(town, place)[town.IndexOf(town.destination)]);
    }
    // Fuel cannot replace a missing road, so that case ignores the fuel spots. With 5 needed and 4
    // left, a fuel spot within 4 keeps the ride alive.
    return least >= NO_WAY || (least > Fuel && !canRefuel);
}
