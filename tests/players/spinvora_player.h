#pragma once

#include "tests/players/player.h"

/// Plays both forms of Memory Reels. A mistake is another option; once its level is won, it spends its tokens on them.
class SpinvoraPlayer : public Player {
public:
    /// Drags the right option, or another one, onto a frame.
    static void Answer(Driver& driver, int frame, bool right);

private:
    void Move(Driver& driver) override;

    /// At the framed symbols of this spin.
    float lookSeconds = 0;
};
