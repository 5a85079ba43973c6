#pragma once

#include <optional>
#include <vector>

#include "games/spatial/nocturo/rules/night_sky.h"

/// What has been recalled of a sky, and what that is worth.
struct SkyRecall {
    /// The columns of "weightage.csv": four for the memory score, two for the spatial one, and two that join both.
    enum Weight { OF_STARS = 1, OF_CELLS, OF_PLANETS, OF_COUNT, OF_ACCURACY, OF_NEAR_TAPS, OF_MEMORY, OF_SPATIAL };

    /// What a tap on the field has met.
    struct Guess {
        /// To the nearest star to remember, if that is within the tolerance.
        std::optional<float> distance;
        /// The star that it has found: by being near, or else for half credit by being in its cell.
        std::optional<int> star;
        bool byCell = false;

        bool IsRight() const { return star && !byCell; }
    };

    /// Distances are recorded in hundreds of units.
    static constexpr float DISTANCE_SCALE = 0.01f;

    NightSky sky;
    /// Up to this distance a tap is exact.
    float BufferTolerance = 0;

    std::vector<int> foundStars;
    int c_correctStars = 0;
    int c_correctGrid = 0;
    /// Of each tap within the tolerance.
    std::vector<float> distances;
    /// The kinds of planet that were named rightly.
    std::vector<int> correctAnswers;
    bool countedRightly = false;
    /// There was an answer that earned nothing.
    bool b_wrongRound = false;
    int points = 0;

    Guess TapAt(Vec2 place);

    float Tolerance() const;
    int CorrectPlanets() const { return static_cast<int>(correctAnswers.size()); }
    int Planets() const { return static_cast<int>(sky.planets.size()); }
    bool HasShootingStars() const { return !sky.shootingStars.empty(); }
    int Questions() const { return sky.NumStars + Planets() + HasShootingStars(); }
    int RightAnswers() const { return c_correctStars + CorrectPlanets() + countedRightly; }
    bool IsPerfect() const { return RightAnswers() == Questions(); }

    /// Of "weightage.csv", by what the round asks.
    int WeightRow() const { return (HasShootingStars() ? 0 : 2) + (Planets() > 0 ? 0 : 1); }
    float MemoryScore(const TableRow& weights) const;
    float AccuracySum() const;
    /// By the weights of row 0.
    float SpatialScore(const TableRow& weights) const;
};
