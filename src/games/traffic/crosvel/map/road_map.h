#pragma once

#include <array>
#include <glm/vec2.hpp>
#include <vector>

#include "engine/math/rect.h"

struct CrosvelDifficulty;

/// A round's roads, junctions, lights and lanes, drawn at random on a grid. Places are world units from its middle.
class RoadMap {
public:
    using Cell = glm::ivec2;
    static constexpr Cell mapSize{12, 14};
    static constexpr float TILE = 0.4f;
    /// From the middle to where cars enter and leave.
    static constexpr Vec2 REACH{4.2f, 4.9f};

    /// A junction's corner, and the way of the cars that a light there is for.
    enum class TrafficPos {
        LeftBottomGoingUp,
        RightBottomGoingUp,
        LeftTopGoingRight,
        LeftBottomGoingRight,
        RightTopGoingLeft,
        RightBottomGoingLeft,
        LeftTopGoingBottom,
        RightTopGoingBottom,
    };
    struct Junction {
        /// The cell at which it was made, and all that it covers.
        Cell position;
        Rect area;
        /// 1, 2 or 4.
        int cells = 1;
    };
    struct Lane {
        Vec2 heading;
        /// Where it crosses the middle of its light's junction.
        Vec2 through;
        /// Across it, to the side on which its light does not stand.
        Vec2 farSide;
        /// From its middle to the road's edge on that side.
        Vec2 verge;
        /// The same on the other side.
        Vec2 otherVerge;

        /// Its start for -1, and its end for 1.
        Vec2 End(float side) const { return through * (1.0f - glm::abs(heading)) + heading * REACH * side; }
    };
    /// Every lane belongs to a light, which may be one that does not work.
    struct TrafficLight {
        Junction junction;
        Vec2 heading;
        Vec2 corner;
        std::vector<Lane> lanes;
        bool works = true;

        bool IsVertical() const { return heading.x == 0; }
        /// The middle of the cell diagonally next to its corner.
        Vec2 Place() const { return junction.area.Centre() + corner * (junction.area.Size() + TILE) / 2.0f; }
    };
    struct Decoration {
        Vec2 place;
        float scale = 1;
    };

    /// The lines that have a road, ascending.
    std::vector<int> columns;
    std::vector<int> rows;
    std::vector<Junction> junctions;
    std::vector<TrafficLight> lights;
    std::vector<Decoration> decorations;

    static RoadMap MapGeneration(const CrosvelDifficulty& difficulty);
    /// From there on, the cars of a lane without a light should be seen. Who then sees none has the time to tap a light
    /// and to get a car across.
    Vec2 FirstLook(const Lane& lane, const CrosvelDifficulty& difficulty) const;
    /// So far others drive at most, from their light on, until they are out of the way of this one's lane. It is 0 if
    /// the light can always hold the lane's cars.
    float LongestWayPast(const TrafficLight& light, const Lane& lane) const;
    static Vec2 PlaceOf(Vec2 cell) { return (cell - Vec2(mapSize - 1) / 2.0f) * TILE; }

private:
    enum Code { EMPTY, STRAIGHT, SIMPLE, ONE_BY_TWO, TWO_BY_TWO };
    enum class Verdict { Reject, Accept, RejectAxis };

    static RoadMap DrawMap(const CrosvelDifficulty& difficulty);
    /// Wherever two roads cross, a light can hold the cars of at least one.
    bool IsPlayable() const;
    /// Whether the light can hold its cars before they cross the other's road.
    static bool Holds(const TrafficLight& light, const TrafficLight& other);
    /// From that light on, until its cars are out of the lane's way. It is 0 if they are past the lane at the light.
    static float WayPast(const TrafficLight& light, const Lane& lane);
    Code& At(Cell cell) { return tilesFilled[cell.x][cell.y]; }
    void GenerateRoad(bool b_roadX, int count);
    void LayRoad(bool b_roadX, int line);
    void LayJunction(Cell cell);
    void RemoveTrafficLight(Cell cell);
    void ChooseLights(const Junction& junction, Vec2 laneSide);
    static TrafficPos DrawPosition(const std::vector<TrafficPos>& candidates, Cell cell);
    Verdict CheckTraffic(const TrafficLight& candidate) const;
    void AddLanes(TrafficLight& light, Vec2 laneSide);
    void GenerateTrafficData();
    void Decorate();

    std::array<std::array<Code, mapSize.y>, mapSize.x> tilesFilled{};
    int i_oppDirectionChances = 0;
};
