#pragma once

#include <vector>

/// Deals what a level sends towards the ship: its rows, and the turns of the field.
class GemCourse {
public:
    /// How wide the lanes are together, and how far ahead of the ship a row begins.
    static constexpr float intervalWidth = 5;

    /// One gem, or some asteroids.
    struct Row {
        bool isGem = false;
        /// Their places across the field.
        std::vector<float> places;
    };

    int numLanes = 4;
    int numPickups = 1;
    int maxSegmentAsteroid = 1;

    /// From left to right. They lie off centre: one more is left of the middle than right of it.
    std::vector<float> Lanes() const;
    Row NextRow();
    /// 45, 90, 135 or 180 degrees, as far as the level has them.
    static int DrawTurnAngle(int level);

private:
    bool GemIsDue() const;

    int pickupCreated = 0;
    int rowsSinceGem = 0;
};
