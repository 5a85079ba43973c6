#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"
#include "games/attention/wheelix/track/ride_track.h"

class Game_Wheelix;
class Picture;
class WorldView;

/// Shows a track and makes it solid, before a sky and hills that slide by slowly.
class RideLandscape : public Component {
public:
    /// From a gap's edge down to its water.
    static constexpr float WATER_DEPTH = 3.2f;

    /// The track lies so low that what flies around the world's origin is in the sky.
    static constexpr float TRACK_ORIGIN = -11;

    /// The colours of a ground.
    struct Look {
        Color grass;
        Color soil;
        Color stone;
    };
    static constexpr std::array<Look, 3> LOOKS = {{{Color::Hex(0x6A9322), Color::Hex(0xC99562), Color::Hex(0xB8824F)},
                                                   {Color::Hex(0x169483), Color::Hex(0xB98C6B), Color::Hex(0xA67857)},
                                                   {Color::Hex(0x7FAE35), Color::Hex(0xE0B573), Color::Hex(0xD0A05A)}}};

    // Set in the scene
    Ref<WorldView> view;
    Ref<Picture> sky, clouds, hills;
    /// Holds the ground, behind the bicycle.
    Ref<Object> ground;
    /// Templates.
    Ref<Object> stretch, gap, log, coin, tree, stone, flag, jumpMark;

    void ShowSky(int index);
    void Build(const RideTrack& track, float distance);
    /// Marks where to jump each obstacle.
    void MarkJumps(const RideTrack& track, float alpha);

    void AfterFrame() override;

private:
    void BuildStretch(const std::vector<Vec2>& edge, const Look& look);
};

/// Fills the play area. What lies on the track reports to `game`.
Ref<RideLandscape> AddRideLandscape(Ref<Object> playArea, Ref<Game_Wheelix> game);
