#pragma once

#include <array>

#include "engine/core/component.h"

class Game_Rotorwyns_Helicopter;
class Picture;
class WorldView;

/// All that lies behind the land: the sky's colour, a far skyline and two layers of clouds. It goes along with the
/// view, but for a slow slide.
class Game_Rotorwyns_Sky : public Component {
public:
    // Set in the scene
    Ref<WorldView> view;
    Ref<Game_Rotorwyns_Helicopter> helicopter;
    Ref<Picture> skyImage, skyline;
    std::array<Ref<Object>, 2> cloudLayers;
    /// A template.
    Ref<Object> cloudObj;

    void CreateCloud(int skyIndex, bool amongBuildings);

    void AfterFrame() override;

private:
    void Drift(Ref<Object> cloud) const;
};

/// Behind whatever is added to the view's world afterwards.
Ref<Game_Rotorwyns_Sky> AddRescueSky(Ref<WorldView> view);
