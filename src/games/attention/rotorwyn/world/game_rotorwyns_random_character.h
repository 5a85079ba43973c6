/*
 * Draws a new look whenever it is shown, and swaps two arm pictures by the clock.
 */
#pragma once

#include <fmt/format.h>

#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

/// Makes its picture one of the passengers, who waves.
class Game_Rotorwyns_RandomCharacter : public Component {
public:
    static constexpr int LOOKS = 4;

    int look = 0;

    void WhenShown() override {
        look = Chance::Below(LOOKS);
        EveryFrame();
    }

    void EveryFrame() override {
        // Passengers read the same clock, so they wave in step, changing every 0.4 seconds.
        const char* arm = Repeat(Clock::Now(), 0.8f) < 0.4f ? "up" : "out";
        Get<Picture>()->image = fmt::format("./art/passenger_{}_{}.svg", look, arm);
    }
};
