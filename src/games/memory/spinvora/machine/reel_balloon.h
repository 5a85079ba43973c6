#pragma once

#include "engine/core/component.h"

class Picture;

/// Carries a remembered symbol away. A tap bursts it, and the next balloon rises from where it came.
class ReelBalloon : public Component {
public:
    // Set in the scene
    Ref<Picture> body;

    void Burst();
    /// To that place, where it floats until it leaves at the top. In all it takes so many seconds.
    Routine Fly(Vec2 place, float seconds);

private:
    Routine Float(Vec2 from, Vec2 place, float end);
    /// The symbol, without its balloon.
    Routine Fall(float seconds);

    bool burst = false;
};
