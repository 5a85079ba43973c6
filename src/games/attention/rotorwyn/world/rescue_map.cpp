/*
 * Spreads the passengers' pads over a level's land. It keeps the platforms of the asked type that
 * aren't too high, then walks from left to right and sets a pad in each passenger's share of the
 * land. Chance picks the gaps and heights, so equal arguments can give different maps.
 */
#include "games/attention/rotorwyn/world/rescue_map.h"

#include <algorithm>
#include <iterator>

#include "engine/core/chance.h"

namespace {

using enum TerrainResource::PlatformType;

constexpr float minTerrainX = 5;
/// Left free before the right boundary.
constexpr float END_MARGIN = 20;

/// A helicopter that attention holds aloft clears them all.
constexpr TerrainResource RESOURCES[] = {{Nil, 1, -9.9f},         {BuildingSet1, 1, -5.5f}, {BuildingSet1, 2, -2.5f},
                                         {BuildingSet1, 3, 0.5f}, {BuildingSet2, 1, -5.5f}, {BuildingSet2, 2, -2.5f},
                                         {BuildingSet2, 3, 0.5f}};

}  // namespace

RescueMap RescueMap::Deal(int passengers, int tiles, TerrainResource::PlatformType type, int highestClass) {
    std::vector<TerrainResource> allowed;
    std::ranges::copy_if(RESOURCES, std::back_inserter(allowed), [&](const TerrainResource& resource) {
        return resource.type == type && resource.i_buildingHeight <= highestClass;
    });

    RescueMap map{tiles, type};
    const float end = map.RightBoundary() - END_MARGIN;
    const float spacing = (end - minTerrainX) / static_cast<float>(passengers);
    for (float x = minTerrainX; x + TerrainResource::width <= end && std::ssize(map.pads) < passengers;
         x += TerrainResource::extraSpace) {
        // Pad n waits until x has passed n shares. With a share of 32.6 the first is set at once,
        // the second only beyond 32.6.
        if (x <= spacing * static_cast<float>(map.pads.size())) continue;
        // The loop checked the end without this gap, so a pad can reach 6 beyond `end`, which
        // END_MARGIN absorbs.
        x += Chance::Between(TerrainResource::minGap, TerrainResource::maxGap);
        map.pads.push_back({x + TerrainResource::width / 2, Chance::OneOf(allowed)});
        x += TerrainResource::width;
    }
    return map;
}
