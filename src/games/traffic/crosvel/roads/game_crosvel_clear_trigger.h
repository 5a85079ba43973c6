#pragma once

#include "engine/core/component.h"

/// The end of a lane, at which its cars leave the map.
class Game_Crosvel_ClearTrigger : public Component {
public:
    int i_group = 0;
};
