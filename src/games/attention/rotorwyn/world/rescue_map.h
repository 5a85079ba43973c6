#pragma once

#include <vector>

/// A kind of place at which a passenger waits.
struct TerrainResource {
    enum class PlatformType { Nil, BuildingSet1, BuildingSet2 };

    static constexpr float width = 10;
    /// Before it, and behind it.
    static constexpr float minGap = 2;
    static constexpr float maxGap = 6;
    static constexpr float extraSpace = 5;

    PlatformType type = PlatformType::Nil;
    int i_buildingHeight = 1;
    /// The height of its pad's surface.
    float top = 0;
};

/// A level's land as it is dealt: how far it reaches, and where the passengers wait.
struct RescueMap {
    /// The middle of the first tile, and the step to the next.
    static constexpr float f_startPos = -100;
    static constexpr float i_tileGap = 16;
    static constexpr float LEFT_BOUNDARY = -56;
    static constexpr float BASE_X = -27;
    static constexpr float BASE_WIDTH = 14;
    static constexpr float GROUND_TOP = -10.4f;
    /// The helicopter's height on the base.
    static constexpr float f_position_flat = -8.4f;
    static constexpr float f_position_build = -7;

    struct Pad {
        /// Its middle.
        float x = 0;
        TerrainResource kind;
    };

    int tiles = 0;
    TerrainResource::PlatformType type = TerrainResource::PlatformType::Nil;
    /// From left to right; fewer than were asked for where the land is too short.
    std::vector<Pad> pads;

    static RescueMap Deal(int passengers, int tiles, TerrainResource::PlatformType type, int highestClass);

    bool IsFlat() const { return type == TerrainResource::PlatformType::Nil; }
    float RightBoundary() const { return f_startPos + i_tileGap * static_cast<float>(tiles - 2); }
};
