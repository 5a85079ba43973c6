#pragma once

#include "engine/core/component.h"

/// A sign that is shown while there is only something to watch: from then on a tap anywhere lets the game's time run
/// faster, until the sign is hidden.
class FastForward : public Component {
public:
    void WhenShown() override;
    void EveryFrame() override;
    void WhenHidden() override;

private:
    /// The game clock at its showing.
    float shownAt = 0;
};

/// In the lower right corner, hidden.
Ref<FastForward> AddFastForward(Ref<Object> playArea);
