#pragma once

#include "engine/core/component.h"

class Game_VRKN_Scoring;
class Game_VRKN_Stopper;
class OverlapShape;

/// Walks from its parent's place to a junction point and on to the goal, unless a stopper holds it or a car hits it.
class Game_VRKN_Pedestrian : public Component {
public:
    enum class COLOR { RED, GREEN, BLUE, YELLOW };

    Ref<Object> junction;
    Ref<Game_VRKN_Scoring> goal;
    /// The template of the effect of a hit.
    Ref<Object> Dead;
    COLOR e_color = COLOR::RED;
    float speed = 2;

    void WhenStarted() override;
    void EveryFrame() override;

private:
    void Enter(Ref<OverlapShape> other);
    void Leave(Ref<OverlapShape> other);
    /// False once it is that near.
    bool Approach(Ref<Object> target, float nearEnough);

    /// It still heads for the junction point.
    bool moveup = true;
    /// The zone that it stands in, if any.
    Ref<Game_VRKN_Stopper> temp;
};
