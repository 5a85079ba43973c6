/*
 * Turns a soil or a seed packet into the path of its picture; the soil names must keep the order
 * of `SoilType`, whose `NONE` makes `at` throw.
 */
#pragma once

#include <array>
#include <string>

#include "games/decision/petalune/rules/seed_packet.h"

inline std::string ImageOf(SoilType soil) {
    constexpr std::array NAMES = {"loam", "chalk", "clay", "silt", "peat", "sand"};
    return std::string("./art/soils/") + NAMES.at(static_cast<int>(soil)) + ".svg";
}

inline std::string ImageOf(const SeedPacket& packet) { return "./art/flowers/" + std::string(packet.naming) + ".svg"; }
