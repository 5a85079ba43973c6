#pragma once

#include "engine/animation/animator.h"
#include "engine/core/component.h"
#include "gameframework/pool/pool_manager.h"

/// An effect that goes back to the pool when its animator's state has played through.
class Game_VRKN_Particles : public Component {
public:
    void EveryFrame() override {
        if (Get<Animator>()->NormalisedTime() >= 1) PoolManager::Destroy(object);
    }
};
