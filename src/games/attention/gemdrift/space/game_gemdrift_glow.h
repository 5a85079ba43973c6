/*
 * Sets a new scale each frame from a seven-a-second sine, shifted by a random seed so that flames
 * differ.
 */
#pragma once

#include <cmath>

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/core/component.h"
#include "engine/math/maths.h"

/// Makes a flame flicker.
class Game_Gemdrift_Glow : public Component {
public:
    void WhenStarted() override { seed = Chance::Between(0.0f, 1.0f); }

    void EveryFrame() override {
        const float wave = std::sin(2 * PI * 7 * (Clock::Now() - seed));
        // Zero is kept from `fmod`, which would return NaN.
        object->SetScale(wave == 0 ? 1 : 1 + std::fmod(0.2f, wave));
    }

private:
    float seed = 0;
};
