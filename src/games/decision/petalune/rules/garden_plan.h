#pragma once

#include <vector>

#include "games/decision/petalune/rules/seed_packet.h"

/// One round's bed with its seeds and its water, and what planting and watering do to them.
struct GardenPlan {
    static constexpr int LONGEST_SIDE = 6;
    static constexpr int MOST_PACKETS = 6;

    /// It asks for no more flowers and marks than there are plots.
    struct Order {
        int i_boardx = 2;
        int i_boardy = 2;
        int i_soilType = 2;
        int i_flowerType = 2;
        int i_waterNeeded = 0;
        /// How many kinds of soil a flower accepts.
        int i_minSoil = 1;
        int i_maxSoil = 1;

        int Plots() const { return i_boardx * i_boardy; }
    };

    struct Plot {
        SoilType mySoil = SoilType::NONE;
        /// The packet that was given a seed for it. Any other that accepts its soil may be planted here too.
        int claimedBy = -1;
        /// It had a mark, and has not been watered yet.
        bool b_water = false;
        bool b_planted = false;
    };

    /// With one seed for every plot, such that all can be planted rightly.
    static GardenPlan Deal(const Order& order);

    Order order;
    /// The flowers in play, in the shelf's order.
    std::vector<SeedPacket> packets;
    /// Row by row from the top left.
    std::vector<Plot> plots;
    int water = 0;

    int SeedsLeft() const;
    /// Of the flowers that accept so many soils.
    int SeedsLeftWith(int soilLength) const;
    /// The plots that more than one flower accepts.
    int TwoSeedPlots() const;
    /// Some seed that is left suits some free plot.
    bool CanPlantRightly() const;

    /// Each uses up a seed or a drop, and tells whether that was right.
    bool Plant(int packet, int plot);
    bool Water(int plot);

private:
    std::vector<SoilType> ChooseFlowers();
    void SpreadSoils(const std::vector<SoilType>& soils);
    void StockSeeds();
    void Claim(int packet, int plot);
};
