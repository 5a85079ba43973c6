#pragma once

#include "engine/core/component.h"

class Game_Gemdrift;

/// A gem or an asteroid. It drifts down its lane, spinning, and goes back to the pool once it is out of sight.
class Game_Gemdrift_Asteroid : public Component {
public:
    // Set in the template
    Ref<Game_Gemdrift> gameScript;
    bool isItem = false;

    /// For each `Clock::STEP`.
    Vec2 velocity;
    /// It has passed the ship and been counted, or is an asteroid that has hit it.
    bool missed = false;

    void WhenStarted() override;
    void EveryFrame() override;

private:
    /// Degrees for each `Clock::STEP`.
    float rotate = 0;
};
