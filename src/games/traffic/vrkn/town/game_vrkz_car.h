#pragma once

#include "engine/core/component.h"
#include "games/traffic/vrkn/rules/patience.h"

class Game_VRKZ_FrontCollider;
class Game_VRKZ_Road;
class OverlapShape;
class WaitingBar;

/// Drives from the start of its lane to the end, unless its bumper holds it. Standing uses up its patience, which
/// lasts for the whole drive.
class Game_VRKZ_Car : public Component {
public:
    enum class CARTYPE { SMALL, BIG };

    // Set in the template
    CARTYPE carType = CARTYPE::SMALL;
    /// Its object is turned the way the car drives, and holds the bumper.
    Ref<OverlapShape> body;
    Ref<Game_VRKZ_FrontCollider> bumper;
    Ref<WaitingBar> waitingBar;

    Ref<Game_VRKZ_Road> parentRoad;
    Vec2 spawnPoint;
    Vec2 moveTarget;
    bool isObstructed = false;
    /// Since its release.
    bool Waited = false;
    /// The patience that a second of waiting uses. It stays through all the car's drives.
    float waitingRate = 1;
    Patience patience;

    /// The car whose body that shape is, or none.
    static Ref<Game_VRKZ_Car> WithBody(Ref<OverlapShape> shape);

    void Init(Ref<Game_VRKZ_Road> road, Vec2 start, Vec2 end);
    /// Parks it at its start.
    void RestCar();
    void EveryFrame() override;

private:
    void Drive();
    void Wait();
    void SetWaiting(bool waiting);
    Routine RestartPatience();

    bool isWaiting = false;
    // In this cycle of its patience
    bool hornActivated = false;
    bool outOfPatience = false;
    bool resetNow = true;
};

/// A template.
Ref<Object> AddTownCar(Ref<Object> parent, std::string image, Game_VRKZ_Car::CARTYPE type);
