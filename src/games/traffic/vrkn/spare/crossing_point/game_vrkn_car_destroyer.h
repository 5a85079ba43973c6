#pragma once

#include "engine/core/component.h"
#include "engine/world/overlap_shape.h"
#include "gameframework/pool/pool_manager.h"

/// The end of a road: it hands whatever is tagged "Car" back to the pool.
class Game_VRKN_CarDestroyer : public Component {
public:
    void WhenCreated() override { Get<OverlapShape>()->entered += {this, &Game_VRKN_CarDestroyer::Enter}; }

private:
    void Enter(Ref<OverlapShape> other) {
        if (other->object->tag == "Car") PoolManager::Destroy(other->object);
    }
};
