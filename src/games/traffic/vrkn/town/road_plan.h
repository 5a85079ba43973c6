#pragma once

#include <vector>

#include "engine/math/rect.h"
#include "games/traffic/vrkn/town/town_measures.h"

/// A straight road through the whole town.
struct RoadPlan {
    enum class Way { Up, Down, UpAndDown, Right, Left, RightAndLeft };

    Way way = Way::Up;
    /// From the middle of the town.
    float offset = 0;
    bool isSpeedControllable = false;

    bool IsVertical() const { return way <= Way::UpAndDown; }
    /// Up or right.
    Vec2 Axis() const { return IsVertical() ? Vec2(0, 1) : Vec2(1, 0); }
    /// One for each lane. Cars keep to the right.
    std::vector<Vec2> Headings() const;
    float Width() const;
    /// On the middle line.
    Vec2 At(float along) const { return Axis() * along + (1.0f - Axis()) * offset; }
    Vec2 OnLane(Vec2 heading, Vec2 pointOnMiddleLine) const;
    /// A stretch of the road, as wide as it is.
    Vec2 SizeOf(float length) const { return Axis() * length + (1.0f - Axis()) * Width(); }
};

struct CrossingPlan {
    /// An index into the layout's roads, and the place along that one.
    int road = 0;
    float along = 0;
    /// From the crossing to its light.
    Vec2 light;
    int pedestrianCountStart = 0;
};

/// A town. It has a junction wherever two of its roads meet.
struct LayoutPlan {
    std::vector<RoadPlan> roads;
    std::vector<CrossingPlan> crossings;
    /// A small town is seen from nearer.
    float closeness = 1;

    /// Half of what the widest screen shows.
    Vec2 InView() const { return TownMeasures::IN_VIEW / closeness; }

    /// By road type.
    static const std::vector<LayoutPlan>& All();
};

inline Vec2 RightOf(Vec2 heading) { return {heading.y, -heading.x}; }
