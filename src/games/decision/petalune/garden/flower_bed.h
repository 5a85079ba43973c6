#pragma once

#include <vector>

#include "engine/core/component.h"

class Game_Petalune_Soil;
struct GardenPlan;

/// The raised bed: a wooden frame around as many plots as a round has, and the can that pours over them.
class FlowerBed : public Component {
public:
    // Set by `AddFlowerBed`
    Ref<Object> soilObj;
    /// Row by row from the top left; those that the round does not need are hidden.
    std::vector<Ref<Game_Petalune_Soil>> soilList;
    Ref<Object> wateringObj;
    Ref<Object> butterfly;
    /// It moves while the time scale is 0: in the tutorial.
    bool unscaled = false;

    /// With only the marks to be seen.
    void Show(const GardenPlan& plan);
    void Pour(int plot);
    /// It flies in, and has settled on that plot's flower when the time is over.
    void LureButterfly(int plot, float seconds);
    bool IsPouring() const { return wateringObj->IsActive(); }

private:
    Routine Pouring();
};

/// Its plots are named `plotName` and their index.
Ref<FlowerBed> AddFlowerBed(Ref<Object> parent, const std::string& plotName, int plots, const Placement& placement,
                            bool unscaled = false);
