/*
 * Deals a round at random and keeps its state while it is played. `Deal` works in a fixed order:
 * `ChooseFlowers` picks the packets and the soils that they bring, `SpreadSoils` lays these on the
 * plots, and `StockSeeds` hands out seeds to match, one for each plot. The marks come last and
 * depend only on the number of plots. Afterwards `Plant` and `Water` change the plan in place, and
 * the counting methods work out their answers afresh on each call.
 */
#include "games/decision/petalune/rules/garden_plan.h"

#include <algorithm>
#include <utility>

#include "engine/core/chance.h"

namespace {

/// Where a flower may accept one soil or two, no more than these accept one.
constexpr int MOST_CHOOSY_FLOWERS = 4;

std::vector<SeedPacket> ShelfFor(const GardenPlan::Order& order) {
    std::vector shelf(SEED_SHELF.begin(), SEED_SHELF.end());
    int choosy = 0;
    for (SeedPacket& packet : shelf) {
        packet.soilLength = Chance::Between(order.i_minSoil, order.i_maxSoil + 1);
        choosy += packet.soilLength == 1;
        // The count never goes down, so from the fifth one-soil flower on, all that follow accept
        // two. Where both limits are equal nothing is changed, as an order for 1 to 1 must stay at
        // 1.
        if (order.i_minSoil != order.i_maxSoil && choosy > MOST_CHOOSY_FLOWERS) packet.soilLength = 2;
    }
    return shelf;
}

/// The last of the flower's soils that is not among `known`.
SoilType NewSoilOf(const SeedPacket& packet, const std::vector<SoilType>& known) {
    for (int i = packet.soilLength - 1; i >= 0; --i) {
        if (std::ranges::count(known, packet.soilType[i]) == 0) return packet.soilType[i];
    }
    return SoilType::NONE;
}

/// A random index of a list whose entry fits, or −1.
template <class List, class Test>
int AnyIndex(const List& list, Test fits) {
    for (int index : Chance::Order(std::ssize(list))) {
        if (fits(list[index])) return index;
    }
    return -1;
}

}  // namespace

GardenPlan GardenPlan::Deal(const Order& order) {
    GardenPlan plan{.order = order, .plots = std::vector<Plot>(order.Plots()), .water = order.i_waterNeeded};
    plan.SpreadSoils(plan.ChooseFlowers());
    plan.StockSeeds();
    // Shuffling all the plots gives each mark a plot of its own. An order for more marks than
    // plots would run past the end of the list.
    const std::vector<int> marked = Chance::Order(order.Plots());
    for (int mark = 0; mark < plan.water; ++mark) plan.plots[marked[mark]].b_water = true;
    return plan;
}

// Each flower brings a new soil while more are wanted. Gives the soils.
std::vector<SoilType> GardenPlan::ChooseFlowers() {
    std::vector<SeedPacket> shelf = ShelfFor(order);
    std::vector<SoilType> soils;
    const auto bringsSoil = [&](const SeedPacket& packet) {
        return std::ssize(soils) < order.i_soilType && NewSoilOf(packet, soils) != SoilType::NONE;
    };
    while (std::ssize(packets) < order.i_flowerType) {
        // While soils are wanted, a flower that brings one is preferred. It adds just one here:
        // with no soils known yet, a lily that accepts two brings CHALK, its last, and LOAM is
        // left to the loop after the sort.
        int pick = AnyIndex(shelf, bringsSoil);
        if (pick >= 0) {
            soils.push_back(NewSoilOf(shelf[pick], soils));
        } else {
            pick = Chance::Below(std::ssize(shelf));
        }
        packets.push_back(shelf[pick]);
        shelf.erase(shelf.begin() + pick);
    }
    // Compares packets by where their names stand in `SEED_SHELF`, since the picks came in random
    // order.
    std::ranges::sort(packets, {}, [](const SeedPacket& packet) {
        return std::ranges::find(SEED_SHELF, packet.naming, &SeedPacket::naming);
    });
    for (const SeedPacket& packet : packets) {
        while (bringsSoil(packet)) soils.push_back(NewSoilOf(packet, soils));
    }
    return soils;
}

void GardenPlan::SpreadSoils(const std::vector<SoilType>& soils) {
    for (SoilType soil : soils) {
        Plot& plot = plots[Chance::Below(order.Plots())];
        if (plot.mySoil == SoilType::NONE) plot.mySoil = soil;
    }
    for (Plot& plot : plots) {
        if (plot.mySoil == SoilType::NONE) plot.mySoil = Chance::OneOf(soils);
    }
}

// First each flower claims a plot, or where none suits it changes the soil of one. Then the rest are shared out.
void GardenPlan::StockSeeds() {
    const auto isFree = [](const Plot& plot) { return plot.claimedBy < 0; };
    for (int index = 0; const SeedPacket& packet : packets) {
        const int plot = AnyIndex(plots, [&](const Plot& each) { return isFree(each) && packet.Accepts(each.mySoil); });
        if (plot >= 0) {
            Claim(index, plot);
        } else {
            const SoilType soil = packet.soilType[Chance::Below(packet.soilLength)];
            plots.at(AnyIndex(plots, isFree)).mySoil = soil;
        }
        ++index;
    }
    // Soils come only from the chosen flowers, so for any plot some packet accepts its soil and
    // the search does not give −1. After this loop each plot is claimed exactly once, and the
    // seeds add up to the number of plots.
    for (int plot = 0; plot < order.Plots(); ++plot) {
        if (isFree(plots[plot]))
            Claim(AnyIndex(packets, [&](const SeedPacket& each) { return each.Accepts(plots[plot].mySoil); }), plot);
    }
}

void GardenPlan::Claim(int packet, int plot) {
    plots[plot].claimedBy = packet;
    ++packets.at(packet).seeds;
}

int GardenPlan::SeedsLeft() const { return SeedsLeftWith(1) + SeedsLeftWith(2); }

int GardenPlan::SeedsLeftWith(int soilLength) const {
    int seeds = 0;
    for (const SeedPacket& packet : packets) seeds += packet.soilLength == soilLength ? packet.seeds : 0;
    return seeds;
}

int GardenPlan::TwoSeedPlots() const {
    return std::ranges::count_if(plots, [&](const Plot& plot) {
        return std::ranges::count_if(packets, [&](const SeedPacket& each) { return each.Accepts(plot.mySoil); }) > 1;
    });
}

bool GardenPlan::CanPlantRightly() const {
    for (const SeedPacket& packet : packets) {
        for (const Plot& plot : plots) {
            if (packet.seeds > 0 && !plot.b_planted && packet.Accepts(plot.mySoil)) return true;
        }
    }
    return false;
}

// Only the soil decides, not `claimedBy`. A wrong choice costs the seed and leaves the plot free,
// so there can be fewer seeds than free plots. The caller has to pass a free plot and a packet
// that still has seeds.
bool GardenPlan::Plant(int packet, int plot) {
    --packets[packet].seeds;
    return plots[plot].b_planted = packets[packet].Accepts(plots[plot].mySoil);
}

bool GardenPlan::Water(int plot) {
    --water;
    // Clears the mark while reading it, so watering the same plot again gives false and still
    // costs a drop.
    return std::exchange(plots[plot].b_water, false);
}
