#pragma once

#include "engine/core/component.h"

class Label;

/// Shows the time that is left as a text, a bar or both.
class Timer : public Component {
public:
    Ref<Label> timeText;
    /// It is scaled from its pivot.
    Ref<Object> timeBar;

    /// Whole seconds, and hundredths too from 5 s down. `timebar` is the bar's share, from 0 to 1.
    void updateTimer(float time, float timebar);
};
