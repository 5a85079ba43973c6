#include "games/spatial/cabrivo/town/taxi_ride.h"

#include <algorithm>
#include <cstdlib>

bool TaxiRide::IsLost() const {
    const auto moves = [](Town::Place from, Town::Place to) {
        return std::abs(to.x - from.x) + std::abs(to.y - from.y);
    };
    int least = moves(PlayerPos, town.destination);
    for (Town::Place place : town.Places()) {
        const Town::Kind kind = town.KindAt(place);
        if (kind == Town::TYPE_FUEL && moves(PlayerPos, place) <= Fuel) return false;
        if (kind == Town::TYPE_PASSENGER)
            least = std::max(least, moves(PlayerPos, place) + moves(place, town.destination));
    }
    return least > Fuel;
}
