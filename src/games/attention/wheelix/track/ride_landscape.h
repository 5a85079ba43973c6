#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"
#include "games/attention/wheelix/track/ride_track.h"

class Game_Wheelix;
class RideBackdrop;
class WorldView;

/// Shows a track and makes it solid.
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

        Look In(Color light) const { return {grass * light, soil * light, stone * light}; }
    };
    static constexpr std::array<Look, 3> LOOKS = {{{Color::Hex(0x6A9322), Color::Hex(0xC99562), Color::Hex(0xB8824F)},
                                                   {Color::Hex(0x169483), Color::Hex(0xB98C6B), Color::Hex(0xA67857)},
                                                   {Color::Hex(0x7FAE35), Color::Hex(0xE0B573), Color::Hex(0xD0A05A)}}};

    // Set in the scene
    Ref<WorldView> view;
    Ref<RideBackdrop> backdrop;
    /// Holds the ground, behind the bicycle.
    Ref<Object> ground;
    /// Templates.
    Ref<Object> stretch, gap, log, coin, tree, stone, bird, jumpMark;

    /// Under the sky of that number.
    void Build(const RideTrack& track, int skyNumber);
    /// Each arrow comes up where the jump button doesn't cover it.
    void ShowJumpMarks();

    void AfterFrame() override;

private:
    void BuildStretch(const std::vector<Vec2>& edge, const Look& look);
    void Plant(const std::vector<RideTrack::Tree>& trees, int skyNumber);
    void ScatterBirds(const RideTrack& track);

    std::vector<Ref<Object>> jumpMarks;
};

/// Fills the play area. What lies on the track reports to `game`.
Ref<RideLandscape> AddRideLandscape(Ref<Object> playArea, Ref<Game_Wheelix> game);
