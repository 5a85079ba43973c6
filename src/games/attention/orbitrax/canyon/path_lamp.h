#pragma once

#include "engine/core/component.h"

class Game_Orbitrax;

/// Marks the path, and shines from when the rocket comes near.
class PathLamp : public Component {
public:
    Ref<Game_Orbitrax> Game;

    void EveryFrame() override;
};
