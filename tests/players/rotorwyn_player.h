#pragma once

#include "tests/players/player.h"

/// Flies with the simulated headband and the buttons alone. A mistake is to come down short of a pad.
class RotorwynPlayer : public Player {
public:
    /// Concentrates, climbs above the roofs and comes to hover there.
    static void FlyTo(Driver& driver, float x);
    /// Lets go until the helicopter stands, or the level has ended.
    static void Land(Driver& driver);

private:
    void Move(Driver& driver) override;
};
