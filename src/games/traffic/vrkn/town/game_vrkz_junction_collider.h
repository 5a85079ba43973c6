#pragma once

#include "engine/core/component.h"

class Game_VRKN;
class Game_VRKN_Traffic;
class Game_VRKZ_Road;
class OverlapShape;

/// A junction. It counts the cars of both roads that are inside it, and scores each that leaves.
class Game_VRKZ_JunctionCollider : public Component {
public:
    Ref<::Game_VRKN> Game_VRKN;
    Ref<Game_VRKN_Traffic> trafficLight;
    int horizontalCars = 0;
    int verticalCars = 0;

    bool IsOpenTo(Ref<Game_VRKZ_Road> road) const;
    bool HasCrossTraffic(Ref<Game_VRKZ_Road> road) const;
    int& CarsOf(Ref<Game_VRKZ_Road> road);

    void Enter(Ref<OverlapShape> other);
    void Leave(Ref<OverlapShape> other);
    void EveryFrame() override;
};
