#pragma once

#include <vector>

#include "engine/core/component.h"

class Game_VRKN;
class Game_VRKN_Traffic;
class Game_VRKZ_Pedestrian;
class OverlapShape;

/// A zebra crossing, which releases the people of its pool on either side. They walk along its x axis.
class Game_VRKZ_PedestrianLane : public Component {
public:
    static constexpr int pedestriansToSpawn = 10;

    // Set in the scene
    Ref<::Game_VRKN> Game_VRKN;
    Ref<Game_VRKN_Traffic> pedestrianLight;
    /// Nobody comes before so many have crossed elsewhere.
    int pedestrianCountStart = 0;

    std::vector<Ref<Game_VRKZ_Pedestrian>> spawnPool;

    /// Its light is the people's, or someone is crossing.
    bool HoldsCars() const;
    /// Its light is the people's, and no car is on it.
    bool LetsPeopleGo() const;
    bool HasCarInside() const;

    void Init();
    /// Parks the person on a side drawn at random.
    void GetNewPosition(Ref<Game_VRKZ_Pedestrian> pedestrian) const;
    void Reset();
    void EveryFrame() override;

private:
    int currentSpawnIndex = 0;
    float nextSpawnTime = 0;
};
