/*
 * Stores the grid row by row, with four exits for each junction. A two-way road is two exits, one
 * at either end, so closing one of them makes it one-way. Everything that asks about roads goes
 * through `Leads`.
 */
#include "games/spatial/cabrivo/town/town.h"

#include <algorithm>

namespace {

/// Past the last direction if the two are not neighbours.
size_t DirectionOf(Town::Place from, Town::Place to) {
    // From {1, 1} to {1, 0} the step is {0, −1}, which is index 1. No match gives 4.
    return std::ranges::find(Town::DIRECTIONS, to - from) - Town::DIRECTIONS.begin();
}

}  // namespace

Town::Town(Place junctions) : size(junctions), Junctions(junctions.x * junctions.y) {
    for (Place place : Places()) {
        for (Place step : DIRECTIONS) SetExit(place, place + step, Contains(place + step));
    }
}

bool Town::Contains(Place place) const { return place.x >= 0 && place.x < size.x && place.y >= 0 && place.y < size.y; }

std::vector<Town::Place> Town::Places() const {
    std::vector<Place> places;
    // Must match `IndexOf`: in a town 2 wide, index 3 is {1, 1}.
    for (int i = 0; i < size.x * size.y; ++i) places.emplace_back(i % size.x, i / size.x);
    return places;
}

void Town::Put(Kind kind, Place place) {
    Junctions.at(IndexOf(place)).kind = kind;
    // Blanking a junction later does not shorten this list, so it keeps everyone who was placed.
    if (kind == TYPE_PASSENGER) PassengerNodes.push_back(place);
    if (kind == TYPE_DESTINATION) destination = place;
}

bool Town::Leads(Place from, Place to) const {
    const size_t direction = DirectionOf(from, to);
    // The grid test comes before the lookup, since {2, 0} in a town 2 wide would otherwise read
    // the junction of {0, 1}.
    return Contains(from) && direction < DIRECTIONS.size() && Junctions[IndexOf(from)].exits[direction];
}

bool Town::HasOneWayRoad() const {
    return std::ranges::any_of(Places(), [&](Place from) {
        return std::ranges::any_of(Exits(from), [&](Place to) { return !Leads(to, from); });
    });
}

std::vector<Town::Place> Town::Exits(Place from) const {
    std::vector<Place> exits;
    for (Place step : DIRECTIONS) {
        if (Leads(from, from + step)) exits.push_back(from + step);
    }
    return exits;
}

void Town::SetExit(Place from, Place to, bool open) {
    // `at` throws if the two are not neighbours.
    Junctions.at(IndexOf(from)).exits.at(DirectionOf(from, to)) = open;
}

void Town::SetRoad(Place one, Place other, bool open) {
    SetExit(one, other, open);
    SetExit(other, one, open);
}
