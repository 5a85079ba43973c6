#pragma once

#include "games/memory/spinvora/machine/slot_game.h"

class Label;

/// Memory Reels in ten rounds, without tokens. A perfect round adds a frame to the next, and any other takes one away.
/// The menu never opens it.
class Game_Reelquin : public SlotGame {
public:
    // Set in the scene
    Ref<Label> itemCountText;

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void BeforeSpin() override;
    void AfterAnswers() override;
    Routine GameOverBanner() override { return AnnounceVerdict(2.5f, 2.5f); }

    Routine PlayRound();

    /// The frames of the coming round, and their limits.
    int numOfItem = 0;
    int minItem = 0;
    int maxItem = 0;
    float itemTime = 0;
};
