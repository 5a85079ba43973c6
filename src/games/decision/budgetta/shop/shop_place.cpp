/*
 * Picks the shop for a level, with its colours and pictures, from a fixed table.
 */
#include "games/decision/budgetta/shop/shop_place.h"

#include <algorithm>
#include <vector>

const ShopPlace& ShopPlace::OfLevel(int level) {
    static const std::vector<ShopPlace> PLACES = {
        {3, Color::Hex(0xFBD5E1), Color::Hex(0xF695B3), Color::Hex(0xF3E2C6), Color::Hex(0xD6EDFA), "fruit_stall",
         "preserves"},
        {5, Color::Hex(0xE4DCFB), Color::Hex(0xB39DF0), Color::Hex(0xF0DFD0), Color::Hex(0xFCE9D2), "dressmaker",
         "hat_stand"},
        {7, Color::Hex(0xEAF0D2), Color::Hex(0xA3C76D), Color::Hex(0xEBD3B2), Color::Hex(0xCFE6F8), "sitting_room",
         "house_plant"},
        {8, Color::Hex(0xD5E6F6), Color::Hex(0x6FB2DC), Color::Hex(0xDDE3EC), Color::Hex(0xE2DAFB), "loudspeakers",
         "robot"},
        {10, Color::Hex(0xFBEBD3), Color::Hex(0xEB8F7C), Color::Hex(0xEBD0BC), Color::Hex(0xA9A6E3), "treasures",
         "velvet_rope"},
    };
    // The entries stand in ascending order of `lastLevel`, so the first match is the nearest one:
    // level 4 fails 3 and takes the entry for 5. The level must be at most 10, since past that
    // there is no entry to refer to.
    return *std::ranges::find_if(PLACES, [&](const ShopPlace& place) { return level <= place.lastLevel; });
}
