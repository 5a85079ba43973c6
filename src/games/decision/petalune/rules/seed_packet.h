#pragma once

#include <array>
#include <string_view>

enum class SoilType { NONE = -1, LOAM, CHALK, CLAY, SILT, PEAT, SAND };

/// Seeds of one kind of flower.
struct SeedPacket {
    /// Of its picture.
    std::string_view naming;
    std::array<SoilType, 2> soilType;
    /// How many of these it grows on in this round, counted from the first.
    int soilLength = 1;
    int seeds = 0;

    bool Accepts(SoilType soil) const { return soil == soilType[0] || (soilLength == 2 && soil == soilType[1]); }
};

/// All kinds of flower. Every soil is the first of one of them.
inline constexpr std::array<SeedPacket, 8> SEED_SHELF = {{
    {"lilac", {SoilType::CHALK, SoilType::LOAM}},
    {"lily", {SoilType::LOAM, SoilType::CHALK}},
    {"rose", {SoilType::CLAY, SoilType::LOAM}},
    {"tulip", {SoilType::SAND, SoilType::SILT}},
    {"sunflower", {SoilType::SILT, SoilType::CLAY}},
    {"bluebell", {SoilType::PEAT, SoilType::SAND}},
    {"daisy", {SoilType::CLAY, SoilType::PEAT}},
    {"poppy", {SoilType::SAND, SoilType::CHALK}},
}};
