#pragma once

#include "engine/math/maths.h"

/// What a round earns.
struct MazeGrade {
    const char* key;
    int points;

    /// `slack` is how many seconds were left of the round's target time.
    static MazeGrade Of(float slack, int fullPoints) {
        if (slack > 0) return {"Vaultrek_Excellent", fullPoints};
        if (slack > -2) return {"Vaultrek_Good", fullPoints * 4 / 5};
        if (slack > -4) return {"Vaultrek_NotBad", fullPoints / 2};
        return {"Vaultrek_Poor", Truncate(slack)};
    }
};
