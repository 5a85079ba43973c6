#pragma once

#include "engine/core/component.h"

class Label;

/// Shows the round or the level.
class RoundCounter : public Component {
public:
    Ref<Label> roundText;

    /// "ROUND: 3 / 10", or "ROUND: 3" with a `maxRound` of 0.
    void UpdateRound(int currentRound, int maxRound);
    /// "LEVEL: 4-2", or "LEVEL: 4" with a `currentRound` of 0.
    void UpdateLevel(int currentLvl, int currentRound);
};
