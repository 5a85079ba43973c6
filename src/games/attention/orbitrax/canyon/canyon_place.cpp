/*
 * Keeps one fixed table of places, each with its colours, ledge and landmarks, and picks the one
 * for a level. The table is built at the first call and lives on, so the reference handed out
 * stays good.
 */
#include "games/attention/orbitrax/canyon/canyon_place.h"

#include <algorithm>

const CanyonPlace& CanyonPlace::OfLevel(int level) {
    // The white signs and the shots stand out from every sky, and the rock is much darker.
    static const std::vector<CanyonPlace> PLACES = {
        {2,
         Color::Hex(0xB9A4F7),
         Color::Hex(0x4A429F),
         "ledge_moon",
         {"crater", "crystals", "dome", "craters", "dish", "crystals", "rover"}},
        {4, Color::Hex(0x93CBEF), Color::Hex(0x2B6A9B), "ledge_ice", {"igloo", "ice", "craters", "snowman", "ice"}},
        {6,
         Color::Hex(0x86CDD0),
         Color::Hex(0x94503C),
         "ledge_desert",
         {"cactus", "arch", "rover", "craters", "windmill", "cactus", "crater"}},
        {8, Color::Hex(0xA6D37C), Color::Hex(0x1F6656), "ledge_jungle", {"mushrooms", "fern", "flower", "crystals"}},
        {10, Color::Hex(0x8A98E6), Color::Hex(0x20234C), "ledge_night", {"city", "lava", "dish", "craters", "lava"}},
    };
    // The first match wins, so the entries must stay in rising order of `lastLevel`: level 3
    // passes over 2 and stops at 4.
    return *std::ranges::find_if(PLACES, [&](const CanyonPlace& place) { return level <= place.lastLevel; });
}
