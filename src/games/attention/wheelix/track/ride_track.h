#pragma once

#include <array>
#include <vector>

#include "engine/math/vec.h"

/// A level's track as it is dealt. The ride begins at x = 0.
struct RideTrack {
    /// What lies on the way.
    struct Terrain {
        bool logs = false;
        bool hills = false;
        bool gaps = false;
    };
    /// By their numbers in the level table.
    static const std::array<Terrain, 8> TERRAINS;

    /// In degrees.
    static constexpr int STEEPEST_SLOPE = 30;
    static constexpr float START_HEIGHT = 2;
    static constexpr float TOP_HEIGHT = 8;
    /// How far the ground reaches behind the start and past the finish.
    static constexpr float MARGIN = 80;
    /// The level ground before an obstacle, to gather speed on, and behind it, to land on.
    static constexpr float RUN_UP = 22;
    static constexpr float LANDING = 20;
    static constexpr float GAP_WIDTH = 6.6f;
    /// So far before its middle a jump clears an obstacle.
    static constexpr float TAKE_OFF = 7;
    /// So far before the finish lies the last coin at most.
    static constexpr float COINLESS_END = 50;
    static constexpr int TREE_KINDS = 5;
    static constexpr int PINE = TREE_KINDS - 1;

    struct Obstacle {
        /// On the ground, at its middle.
        Vec2 place;
        bool isGap = false;
    };

    struct Tree {
        Vec2 place;
        int kind = 0;
        bool mirrored = false;
    };

    /// The ground's upper edge from left to right, in the pieces that lie between gaps.
    std::vector<std::vector<Vec2>> stretches;
    std::vector<Obstacle> obstacles;
    std::vector<Vec2> coins;
    /// On the ground, from left to right, where a jump clears an obstacle or reaches a row of high coins.
    std::vector<Vec2> takeOffs;
    std::vector<Tree> trees;

    static RideTrack Deal(Terrain terrain, float distance);

    /// Over a gap, that of its edges.
    float HeightAt(float x) const;
    bool IsNearAnObstacle(float x, float reach) const;
    /// Null where there is ground.
    const Obstacle* GapAt(float x) const;
    /// How far ahead the next place to jump lies; infinite after the last.
    float ToNextTakeOff(float x) const;
    /// The same of an obstacle's middle.
    float ToNextObstacle(float x) const;

private:
    Vec2 End() const { return stretches.back().back(); }
    void AddLevel(float length);
    void AddSlope();
    void AddObstacle(bool isGap);
    void LayCoins(float distance, bool everySecondRowIsHigh);
    void PlantTrees();
    void MarkTakeOff(float x);
};

inline constexpr std::array<RideTrack::Terrain, 8> RideTrack::TERRAINS = {
    {{},
     {.logs = true},
     {.gaps = true},
     {.hills = true},
     {.logs = true, .hills = true},
     {.hills = true, .gaps = true},
     {.logs = true, .gaps = true},
     {.logs = true, .hills = true, .gaps = true}}};
