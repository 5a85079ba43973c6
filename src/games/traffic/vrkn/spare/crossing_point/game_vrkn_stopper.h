#pragma once

#include "engine/core/component.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"

/// A zone in which people stand while the light on the same object is true.
class Game_VRKN_Stopper : public Component {
public:
    bool Holds() const { return Get<Game_VRKN_Traffic>()->toggle; }
};
