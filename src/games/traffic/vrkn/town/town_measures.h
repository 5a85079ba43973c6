#pragma once

#include "engine/math/vec.h"

/// The sizes of things in the town, in its own units. The view is 10 of them high.
struct TownMeasures {
    /// Canvas units to one of the town, and the scale of what is measured in canvas units inside it.
    static constexpr float ZOOM = 84;
    static constexpr float CANVAS_SCALE = 1 / ZOOM;
    /// From the middle to the roads' ends, which no screen shows.
    static constexpr Vec2 REACH{15, 6};
    /// Half of what the widest screen shows of a large town.
    static constexpr Vec2 IN_VIEW{14.4f, 5};
    static constexpr float LANE = 0.9f;
    static constexpr float ZEBRA = 1;
    static constexpr Vec2 CAR{1, 0.6f};
    static constexpr Vec2 LORRY{1.35f, 0.66f};
    /// How far ahead a car looks.
    static constexpr float BUMPER = 0.5f;
    /// The speed of a car that covers one unit a second.
    static constexpr float KMH_PER_UNIT = 20;
};
