#pragma once

#include "engine/core/component.h"

class Game_VRKN_Traffic;
class Game_VRKZ_Car;
class Game_VRKZ_JunctionCollider;
class Game_VRKZ_PedestrianLane;
class OverlapShape;

/// A car's bumper, which decides by what it meets whether the car stands or drives.
class Game_VRKZ_FrontCollider : public Component {
public:
    Ref<Game_VRKZ_Car> parentCar;
    /// The junction that it reaches into, and the crossing that holds it; either may be none.
    Ref<Game_VRKZ_JunctionCollider> currentJunction;
    Ref<Game_VRKZ_PedestrianLane> pedLane;

    /// The light that is against the car where it stands, or none.
    Ref<Game_VRKN_Traffic> RedLight() const;

    void Enter(Ref<OverlapShape> other);
    void Leave(Ref<OverlapShape> other);

    void EveryFrame() override;
    void WhenHidden() override { pedLane = nullptr; }

private:
    static constexpr float START_DELAY = 0.3f;

    bool IsCarOfThisRoad(Ref<OverlapShape> shape) const;
    void ObeyJunction();
    Routine DelayedAcceleration(float seconds);

    bool blockedByCar = false;
    float accelDelay = START_DELAY;
};
