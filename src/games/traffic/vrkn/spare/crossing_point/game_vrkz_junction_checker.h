#pragma once

#include "engine/core/component.h"
#include "engine/world/overlap_shape.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_junction_collider.h"

/// A further zone of the junction above it, in which cars are counted in but never out.
class Game_VRKZ_JunctionChecker : public Component {
public:
    void WhenCreated() override { Get<OverlapShape>()->entered += {this, &Game_VRKZ_JunctionChecker::Enter}; }

private:
    void Enter(Ref<OverlapShape> other) {
        if (auto car = Game_VRKZ_Car::WithBody(other))
            ++object->GetAbove<Game_VRKZ_JunctionCollider>()->CarsOf(car->parentRoad);
    }
};
