#pragma once

#include "engine/core/component.h"
#include "games/traffic/vrkn/rules/patience.h"

class Animator;
class Game_VRKZ_PedestrianLane;
class OverlapShape;
class WaitingBar;

/// Someone who waits at a crossing until its light allows, and then walks across.
class Game_VRKZ_Pedestrian : public Component {
public:
    // Set in the template
    Ref<Animator> pedAnimator;
    Ref<WaitingBar> waitingBar;

    Vec2 finalPos;
    /// From making ready to step out until the other side. Cars are held meanwhile.
    bool isCrossing = false;
    Patience patience;

    bool IsWaiting() const { return object->IsActive() && !isCrossing; }
    void Init(Ref<Game_VRKZ_PedestrianLane> lane);
    void Release();
    /// A car's touch parks the person, at no cost.
    void Meet(Ref<OverlapShape> other);

    void EveryFrame() override;
    void WhenHidden() override { isCrossing = false; }

private:
    Routine StartWaitingTime();
    Routine StartCrossing();

    Ref<Game_VRKZ_PedestrianLane> pedestrianLane;
    float walkSpeed = 0;
    bool Waited = false;
};

/// A template.
Ref<Object> AddTownPerson(Ref<Object> parent, std::string image);
