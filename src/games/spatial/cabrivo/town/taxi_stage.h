#pragma once

#include <cstdint>
#include <vector>

#include "gameframework/tables/table_row.h"
#include "games/spatial/cabrivo/town/town.h"

/// A town as it is dealt, with a route by way of all its passengers to the destination, and the fuel to drive it.
struct TaxiStage {
    /// What the events tell of a town that was drawn.
    struct Attempt {
        int fuelSpotsAndJams = 0;
        /// One for each passenger.
        std::vector<int16_t> promixity;
    };

    Town town;
    Town::Route route;
    int ExtraFuel = 0;
    /// What the route needs, and the extra.
    int StartFuel = 0;
    /// The last is this town's, and the others were rejected.
    std::vector<Attempt> attempts;

    /// By a checked row of the level table.
    static TaxiStage Deal(const TableRow& row);
};
