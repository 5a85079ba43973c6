#pragma once

#include <vector>

#include "engine/math/vec.h"
#include "gameframework/tables/table_row.h"

/// A round of Night Sky as it is dealt. Places count from the middle of the field.
struct NightSky {
    static constexpr Vec2 FIELD{1200, 800};
    static constexpr float STAR_SIZE = 96;
    static constexpr int divisions = 5;
    static constexpr int STAR_SHAPES = 6;
    static constexpr int STAR_COLORS = 7;
    static constexpr int NUM_PLANETS = 8;
    static constexpr int MOST_SHOOTING_STARS = 5;

    /// Of "levels.csv", which has a row for each round of each level.
    enum Column {
        KINDS = 1,
        STARS,
        ALL_STARS,
        PLANETS,
        DISPLAY_SECONDS,
        /// In tenths of the field: how far a tap may be from its star, and half as far as planets keep from all else.
        TOLERANCE,
        SHOOTING_STARS,
        SHOOTING_INTERVAL,
        DEVIATION,
        // The level's first row decides these.
        POINTS,
        PASS_PERCENT,
    };

    struct Star {
        /// 0 is the kind to remember.
        int Type = 0;
        int shape = 0;
        int color = 0;
        Vec2 place;
    };
    struct Planet {
        int kind = 0;
        Vec2 place;
    };
    struct ShootingStar {
        Vec2 start;
        Vec2 end;
    };

    /// Those to remember come first.
    std::vector<Star> StarMap;
    int NumStars = 0;
    std::vector<Planet> planets;
    std::vector<ShootingStar> shootingStars;
    float percentageOfTolerance = 0;

    static NightSky Deal(const TableRow& row);
    static void Check(TableRow& row);
    static int CellOf(Vec2 place);

    /// Of the ring around a star that was missed.
    float SelectionRadius() const { return percentageOfTolerance * 0.1f * FIELD.x; }
    bool HasPlanet(int kind) const;

private:
    void DealStars(const TableRow& row);
    Vec2 PlaceForAPlanet() const;
};
