#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

struct City;
class FlatMesh;
class NamedPath;
class OpacityGroup;
class Picture;

/// A cloud that drifts across the sky, and comes back from the left.
class Game_Zonivar_Cloud : public Component {
public:
    static constexpr float MINX = -150;
    static constexpr float MAXX = 150;

    void EveryFrame() override;
};

/// The sky above a skyline, at any time of day. It is 100 of its own units high.
class DrawBackground : public Component {
public:
    Ref<FlatMesh> mesh;
    Ref<NamedPath> controlPath;
    Ref<Picture> sunObj;
    Ref<Picture> moonObj;
    Ref<Picture> building;
    Ref<Picture> buildingLight;
    Ref<OpacityGroup> stars;
    std::vector<Ref<Picture>> cloudGenerated;

    void ShowSkyline(const City& city);
    void UpdateBackgroundToTime(int hours, int mins);

    void EveryFrame() override;

private:
    void ChangeColor(Color horizon, Color above);
    void PlaceSunOrMoon(int minutes);

    bool starsAreOn = false;
};

/// It fills the height of the play area.
Ref<DrawBackground> AddSky(Ref<Object> parent);
