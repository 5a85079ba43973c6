#pragma once

#include "engine/core/component.h"

class Game_Orbitrax;

/// Hangs on the path, and lights up for a rocket that comes by.
class PathStar : public Component {
public:
    Ref<Game_Orbitrax> Game;

    void EveryFrame() override;

private:
    bool isLit = false;
};
