#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/rect.h"
#include "games/attention/rotorwyn/world/rescue_map.h"

class Game_Rotorwyns;
class Game_Rotorwyns_Helipad;

/// Shows a map and makes it solid: ground, base, pads, buildings and the two boundaries.
class RescueLand : public Component {
public:
    /// Set in the scene: templates.
    Ref<Object> tile, soil, base, pad, building, boundary, heart;

    /// Hops above the platform that comes next.
    Ref<Object> pointer;

    /// From left to right.
    std::vector<Ref<Game_Rotorwyns_Helipad>> helipads;

    void GenerateGround(const RescueMap& map, int skyIndex);
    /// Where that can't be seen, it points the way from the edge.
    void PointAt(Vec2 platform, const Rect& seen);
    /// The thanks of those on that pad.
    Routine SendHearts(Vec2 place);
    /// The rescued step onto the base beside the helicopter, whose skids stand there, and wave.
    void LetPassengersOut(Vec2 skids);

private:
    void LayTiles(const RescueMap& map, int skyIndex);
    void PlaceBase(bool isFlat);
    void PlacePad(const RescueMap::Pad& dealt);
};

/// Its pads report to `game`.
Ref<RescueLand> AddRescueLand(Ref<Object> world, Ref<Game_Rotorwyns> game);
