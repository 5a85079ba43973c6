#pragma once

#include <vector>

#include "engine/core/component.h"

class Game_VRKN_Traffic;
class Game_VRKZ_JunctionCollider;
class Game_VRKZ_PedestrianLane;
class Game_VRKZ_Road;

/// Holds the town's layouts, shows the one that is played and sets its traffic going.
class Game_VRKZ_RoadSetup : public Component {
public:
    /// By road type. A layout without a slider has no UI.
    std::vector<Ref<Object>> RoadLayouts;
    std::vector<Ref<Object>> RoadLayoutUI;

    std::vector<Ref<Game_VRKZ_Road>> currentRoads;
    std::vector<Ref<Game_VRKZ_PedestrianLane>> currentPedestrianLanes;
    std::vector<Ref<Game_VRKZ_JunctionCollider>> currentJunctions;
    /// Without it, cars stand still, nobody new comes and no patience is used.
    bool startRoad = false;

    void ShowLayout(int roadIndex);
    void InitializeRoadParameters();
    /// Stops the traffic and parks every car and person.
    void Reset();

    /// A car moves into a junction, or someone waits at a crossing or walks over it.
    bool HasTrafficAtLights() const;
    /// Its light is red for a car that has come to it.
    bool HoldsCars(Ref<Game_VRKZ_JunctionCollider> junction) const;
    /// A wait has come to cost points.
    bool IsSomeoneImpatient() const;
    /// Such a wait would end if that light were switched.
    bool HoldsSomeoneImpatient(Ref<Game_VRKN_Traffic> light) const;
    int LightCount() const { return static_cast<int>(currentJunctions.size() + currentPedestrianLanes.size()); }
};
