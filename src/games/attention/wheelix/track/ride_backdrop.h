#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;

/// What lies behind the track: the sky with its clouds, and hills with villages, lakes, farms and woods on them. The
/// farther away it is, the more slowly it slides by.
class RideBackdrop : public Component {
public:
    /// What the time of year and of day does to everything else, by the sky's number in the level table.
    struct Season {
        /// The beginning of the names of its trees' pictures.
        const char* trees;
        /// The tint of what it shines on.
        Color light;
    };
    static constexpr std::array<Season, 4> SEASONS = {{{"tree", Color::White},
                                                       {"blossom", Color::White},
                                                       {"autumn", Color::Hex(0xFFF3E8)},
                                                       {"tree", Color::Hex(0xC9C6EE)}}};

    // Set in the scene
    Ref<Picture> sky, clouds, hills;
    /// On the hills, from left to right, and then from the first again.
    std::vector<Ref<Picture>> places;

    void Show(int skyNumber, Color grass);
    /// So many units from the ride's start.
    void SlideTo(float distance);
};

Ref<RideBackdrop> AddRideBackdrop(Ref<Object> parent);
