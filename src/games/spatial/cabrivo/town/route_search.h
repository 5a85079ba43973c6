#pragma once

#include <cstdint>
#include <vector>

#include "games/spatial/cabrivo/town/town.h"

/// Finds routes through a town that need little fuel. They are good ones, and not always the best.
class RouteSearch {
public:
    using Place = Town::Place;
    using Route = Town::Route;

    explicit RouteSearch(const Town& searched) : town(searched) {}

    bool HasPath(Place from, Place to) const { return CalcPath({from}, to, {}).back() == to; }
    /// The route with its cheapest way on to `to`, or as it is if there is none. The fuel spots on `driven` are empty.
    Route CalcPath(Route route, Place to, const Route& driven) const;
    /// The least fuel at the start with which the route can be driven.
    int PathCost(const Route& route) const;
    /// Tries every order of the nodes. Where one of them leads nowhere, the result may lack nodes or the end.
    Route ShortestRoute(const Route& start, Place end, const std::vector<Place>& nodes) const;
    /// The moves between the first passenger and the last, and then between each and the next; −1 where there is no
    /// way.
    std::vector<int16_t> Proximities() const;

private:
    int CostOfLeaving(Place place, bool isFirstVisit) const;
    int16_t MovesAfter(Place first, Place second, const std::vector<Place>& nodes) const;

    const Town& town;
};
