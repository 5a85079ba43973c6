#pragma once

#include "engine/core/component.h"

/// A boat or a whale that goes to and fro on its part of the sea.
class SeaTraveller : public Component {
public:
    Vec2 home;

    void EveryFrame() override;
};

/// All that travel on one map of the world.
void AddSeaTravellers(Ref<Object> map);
